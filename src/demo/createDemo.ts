import type { Transport } from "@/session/api/records";
import { createProfileArea } from "./account/createProfileArea";
import { createSettingsArea } from "./account/createSettingsArea";
import { createAdminSettingsArea } from "./admin/createAdminSettingsArea";
import { refused } from "./answers";
import type { DemoAnswer, DemoRequest, DemoWorld } from "./area";
import { createComposeArea } from "./createComposeArea";
import { createNewsArea } from "./createNewsArea";
import { eventRoutes } from "./events/eventRoutes";
import { createGroupPageArea } from "./groupPage/createGroupPageArea";
import { createGroupArea } from "./groupRecords/createGroupArea";
import { GroupBook } from "./groupRecords/GroupBook";
import { createMessageArea } from "./messages/createMessageArea";
import { createModerationArea } from "./moderation/createModerationArea";
import { createNotificationArea } from "./notifications/createNotificationArea";
import { servedPictures } from "./pictures/addresses";
import { createPostArea } from "./posts/createPostArea";
import { firstOf } from "./route";
import { createDemoTransport } from "./transport";

/** Whatever is left out is as on a server of its own. */
export interface DemoOptions
  extends
    Pick<DemoWorld, "storeShots">,
    Partial<Pick<DemoWorld, "now" | "origin" | "serverUrl" | "picture" | "uploads">> {
  /** The folder with the sample's film, sound and document. */
  mediaFolder?: string;
}

/** A community of its own, held in memory: it begins afresh with every call. */
export function createDemo({
  storeShots,
  now = Date.now,
  origin = "https://kavro.example",
  serverUrl = origin,
  picture = servedPictures(),
  uploads = new Map(),
  mediaFolder = "/media/sample",
}: DemoOptions): { handle: DemoWorld["handle"]; transport: Transport } {
  const world: DemoWorld = {
    startedAt: now(),
    now,
    storeShots,
    origin,
    serverUrl,
    picture,
    files: {
      video: `${mediaFolder}/film.webm`,
      audio: `${mediaFolder}/moede.mp3`,
      document: `${mediaFolder}/nyhedsbrev.pdf`,
    },
    uploads,
    handle,
  };

  const posts = createPostArea(world);
  const moderation = createModerationArea(world);
  const groups = new GroupBook(world, { unreadIn: posts.unreadIn, ...moderation });

  /** Each request is answered by one of them at most: their order means nothing. */
  const askAreas = firstOf([
    createGroupArea(world, groups),
    createAdminSettingsArea(world, groups),
    moderation.handleModerationRequest,
    createSettingsArea(world, posts),
    firstOf(eventRoutes(world, posts.sampleEvent)),
    createGroupPageArea(world, posts),
    createComposeArea(world, posts),
    createProfileArea(world, groups),
    posts.handlePostRequest,
    createNotificationArea(world),
    createNewsArea(world),
    createMessageArea(world),
  ]);

  function handle(request: DemoRequest): DemoAnswer {
    try {
      return askAreas(request) ?? { status: 404, body: { title: "not in fixtures", path: request.path } };
    } catch (error) {
      // A request that an area can't make sense of is refused, so that its screen doesn't wait for ever.
      return refused(422, "unprocessable", String(error));
    }
  }

  /** Copies, as a server would send: the client must not see the sample data change under its cache. */
  const answer: DemoWorld["handle"] = (request) => groups.withPresentNames(handle(request));

  return { handle: answer, transport: createDemoTransport({ handle: answer, uploads }) };
}
