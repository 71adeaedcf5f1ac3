import type { Transport } from "@/session/api/records";
import { createProfileArea, createSettingsArea } from "./account";
import { createAdminSettingsArea } from "./adminSettings";
import { refused } from "./answers";
import type { AreaHandler, DemoAnswer, DemoRequest, DemoWorld } from "./area";
import { createComposeArea } from "./compose";
import { createConversations } from "./conversations";
import { createModerationArea } from "./moderation/createModerationArea";
import { createNewsArea } from "./news";
import { createNotificationArea } from "./notifications";
import { servedPictures } from "./pictures/addresses";
import { createPostArea } from "./posts/createPostArea";
import { createTabArea } from "./tabs/createTabArea";
import { createDemoTransport } from "./transport";

export interface DemoOptions {
  storeShots: boolean;
  now?: () => number;
  /** The service's own address, without a trailing slash. */
  origin?: string;
  /** The address of the configured server, when it is another. */
  serverUrl?: string;
  /** Where pictures are: served by the server unless given. */
  picture?: DemoWorld["picture"];
  /** The files that were uploaded to the server which answers from this demo. */
  uploads?: DemoWorld["uploads"];
  /** The folder with the sample's film, sound and document: one of the server's unless given. */
  mediaFolder?: string;
}

/** A community of its own, held in memory: it begins afresh with every call. */
export function createDemo(options: DemoOptions): { handle: DemoWorld["handle"]; transport: Transport } {
  const {
    storeShots,
    now = Date.now,
    origin = "https://kavro.example",
    mediaFolder = "/media/sample",
  } = options;
  const world: DemoWorld = {
    startedAt: now(),
    now,
    storeShots,
    origin,
    serverUrl: options.serverUrl ?? origin,
    picture: options.picture ?? servedPictures(),
    files: {
      video: `${mediaFolder}/film.webm`,
      audio: `${mediaFolder}/moede.mp3`,
      document: `${mediaFolder}/nyhedsbrev.pdf`,
    },
    uploads: options.uploads ?? new Map(),
    handle,
    askAreas,
  };

  const posts = createPostArea(world);
  const adminSettings = createAdminSettingsArea(world, posts);
  const conversations = createConversations(world);
  /** In the order in which they are asked: an earlier one answers for the records that it holds or has changed. */
  const areas: AreaHandler[] = [
    adminSettings.handleAdminSettingsRequest,
    createModerationArea(world, (request) => askAreas(request, 2)),
    createSettingsArea(world, posts),
    createTabArea(world, posts),
    createComposeArea(world, posts),
    createProfileArea(world, posts, adminSettings.createdGroups),
    posts.handlePostRequest,
    createNotificationArea(world),
    createNewsArea(world),
  ];

  function askAreas(request: DemoRequest, from = 0): DemoAnswer | null {
    for (const area of areas.slice(from)) {
      const answer = area(request);
      if (answer) return answer;
    }
    return null;
  }

  function handle(request: DemoRequest): DemoAnswer {
    try {
      return (
        conversations(request) ??
        askAreas(request) ?? { status: 404, body: { title: "not in fixtures", path: request.path } }
      );
    } catch (error) {
      // A request that an area can't make sense of is refused, so that its screen doesn't wait for ever.
      return refused(422, "unprocessable", String(error));
    }
  }

  return { handle, transport: createDemoTransport(world) };
}
