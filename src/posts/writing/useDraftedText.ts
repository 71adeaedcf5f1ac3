/*
 * Holds body and title as local state and writes each change through to the group's draft when the
 * post is new. An existing post starts from its saved text and never touches the draft.
 */
import { useRef, useState } from "react";
import { blockMentions } from "@/compose/text/blockMentions";
import { keptMentions, mentionLabels } from "@/compose/text/mentions";
import type { RichFieldValue } from "@/compose/text/richField";
import { fieldOf } from "@/compose/text/useRichField";
import type { Post } from "@/posts/records";
import { getDraft, setDraft } from "@/session/drafts";
import { useLatest } from "@/ui/useLatest";

/** The text and title of a post. Those of a new one are its group's draft until it is sent or discarded. */
export function useDraftedText(slug: string, post: Post | undefined) {
  const draftKey = `post:${slug}`;
  // The initialiser runs on the first render only, so a later `post` or `slug` doesn't replace
  // what is being written.
  const [start] = useState(() => (post ? savedText(post) : draftedText(draftKey)));
  const [body, setBody] = useState(start.body);
  const [title, setTitle] = useState(start.title);
  const [titleShown, setTitleShown] = useState(start.title !== "");
  /** A field may still report a change while its screen goes. */
  const dropped = useRef(false);

  const keep = ({ text, mentions, labels }: RichFieldValue, shownTitle: string) => {
    if (!post && !dropped.current) setDraft(draftKey, text, mentions, { title: shownTitle, labels });
  };
  // Hiding leaves `title` in state and only takes it out of the draft; showing it again writes the
  // same title back.
  const toggleTitle = useLatest(() => {
    setTitleShown(!titleShown);
    keep(body, titleShown ? "" : title);
  });
  return {
    body,
    startText: start.body.text,
    title,
    titleShown,
    changeBody: (value: RichFieldValue) => {
      // The same `next` goes to state and draft, since `body` still holds the old value until the
      // next render.
      const next = { ...value, mentions: keptMentions(value.text, value.mentions) };
      setBody(next);
      keep(next, titleShown ? title : "");
    },
    changeTitle: (next: string) => {
      setTitle(next);
      keep(body, next);
    },
    // The tools aren't drawn anew with every letter.
    toggleTitle,
    // The flag is set before the draft is cleared, so a late change from a field can't write it
    // back.
    dropDraft: () => {
      dropped.current = true;
      if (!post) setDraft(draftKey, "", []);
    },
  };
}

interface StartingText {
  body: RichFieldValue;
  title: string;
}

function draftedText(draftKey: string): StartingText {
  const draft = getDraft(draftKey);
  if (!draft) return { body: { text: "", mentions: [] }, title: "" };
  const { text, mentions, labels, title = "" } = draft;
  return { body: { text, mentions, ...(labels && { labels }) }, title };
}

function savedText({ bodyMarkdown, bodyHtml, bodyBlocks }: Post): StartingText {
  // For an id found in both sources the name from the blocks wins, as later Map entries replace
  // earlier ones.
  const names = new Map([...mentionLabels(bodyHtml), ...blockMentions(bodyBlocks)]);
  return { body: fieldOf(bodyMarkdown ?? "", names), title: "" };
}
