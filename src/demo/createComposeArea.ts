import type { ServerMeta } from "@/session/api/records";
import { encoded } from "@/session/api/seg";
import { created, dataOf, ok } from "./answers";
import type { AreaHandler, DemoGroup, DemoWorld, PostArea } from "./area";
import { firstOf, route } from "./route";

const SERVER: ServerMeta = {
  uploads: {
    maxImageSizeKb: 10240,
    maxVideoSizeKb: 102400,
    maxAttachmentSizeKb: 102400,
    videoExtensions: ["m4v", "mov", "mp4", "webm"],
    videoHost: "bunny",
    videoTus: true,
  },
  policy: { maxAttachmentsPerPost: null },
};

/** What the server can do, and the posts that the viewer writes in any group that the demo knows. */
export function createComposeArea(
  world: DemoWorld,
  posts: Pick<PostArea, "fixtureCreatePost" | "fixtureUpdatePost">,
): AreaHandler {
  return firstOf([
    route("GET", "/meta", () => ok(SERVER)),
    route("POST", "/groups/{group}/posts", ({ group }, { body }) => {
      const answer = world.handle({ method: "GET", path: `/groups/${encoded(group)}` });
      const found = dataOf<DemoGroup>(answer);
      if (!found) return answer;
      return created(posts.fixtureCreatePost(found, body));
    }),
    // A comment is edited at the same path: it isn't answered here.
    route("PATCH", "/posts/{id}", ({ id }, { body }) => {
      const post = posts.fixtureUpdatePost(id, body);
      return post && ok(post);
    }),
  ]);
}
