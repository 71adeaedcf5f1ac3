import type { Api } from "@/session/api/createApi";
import { sameValue } from "@/ui/forms/sameValue";
import type { Comment, NewComment, NewPost, Post } from "./records";

/** Finds the viewer's own text that was sent after `since`. A list doesn't tell what its texts were written as. */
export async function findSent<Made extends Post | Comment>(
  api: Pick<Api, "post">,
  listed: readonly Made[],
  sent: Pick<NewComment, "bodyMarkdown" | "attachments"> & Partial<Pick<NewPost, "title">>,
  since: number,
): Promise<Made | null> {
  const own = listed.filter(({ can, createdAt }) => can.edit && Date.parse(createdAt) > since);
  const sources = await Promise.all(own.map(async ({ id }) => (await api.post<Made>(id)).data));
  const isIt = (source: Made | null | undefined) =>
    source?.bodyMarkdown === sent.bodyMarkdown &&
    // Only a group's posts are written with one.
    (sent.title === undefined || titleOf(source) === titleOf(sent)) &&
    sameValue(
      source.attachments.map(({ uploadId }) => ({ uploadId })),
      sent.attachments,
    );
  return own.find((_, place) => isIt(sources[place])) ?? null;
}

function titleOf(text: object): string {
  return "title" in text && typeof text.title === "string" ? text.title.trim() : "";
}
