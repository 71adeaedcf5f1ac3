/** What a link to a post asks for beside the post. */
export interface PostLink {
  /** The comments that it names, the first of which is to be seen. */
  commentIds: number[];
  /** The user wants to write, or to "edit" the comment named. */
  focusComposer: boolean | "edit";
}

/** Reads it from the parameters of the route. */
export function readPostLink({ kommentar, fokus }: { kommentar?: string; fokus?: string }): PostLink {
  return {
    commentIds: (kommentar ?? "")
      .split(",")
      .map(Number)
      .filter((id) => id > 0),
    focusComposer: fokus === "rediger" ? "edit" : fokus === "1",
  };
}
