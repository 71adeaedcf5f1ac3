/*
 * Checks what reaches the server when an edited comment is saved. The helper begins an edit from a
 * made-up comment, lets the test change it, saves it through saveText and returns the change that
 * updatePost was given. The tests compare that with what was typed, closed or mentioned.
 */
import { comment } from "@/posts/thread/testing/makeThread";
import type { Comment } from "@/posts/records";
import { saveText } from "@/posts/saveText";
import { commentEdits, type CommentEdit } from "./useCommentEdit";

const [URL, OTHER] = ["https://example.org/", "https://example.com/"];

/** What the server is told when this comment is edited. */
async function told(
  bodyMarkdown: string,
  closed: string | null,
  change: (edit: CommentEdit) => void,
  fields: Partial<Comment> = {},
) {
  // The extra fields come last and so win, which lets a test take the attachments away.
  const source = { ...comment(1), bodyMarkdown, dismissedLinkPreviewUrl: closed, ...fields };
  const edit = commentEdits.begin(source);
  const updatePost: jest.Mock = jest.fn(async () => ({ data: source }));
  const post: jest.Mock = jest.fn(async () => ({ data: source }));
  change(edit);
  await edit.save((saved) => saveText({ post, updatePost }, 1, saved));
  // The tests all edit comment 1 through the same commentEdits, so this edit has to end before the
  // next begins.
  edit.end();
  return updatePost.mock.calls[0]?.[1];
}

// A row holds its name, the old text, the preview closed before, the change, and what is expected
// beyond text and files.
test.each<[string, string, string | null, Parameters<CommentEdit["change"]>[0], object]>([
  ["a link is taken out whose preview was closed before", `Se ${URL}`, URL, { text: "Se" }, {}],
  [
    "a preview is closed",
    `Se ${URL}`,
    null,
    { dismissed: URL, text: `Se: ${URL}` },
    { dismissedLinkPreviewUrl: URL },
  ],
  [
    "another link comes first since",
    `Se ${URL}`,
    null,
    { dismissed: URL, text: `${OTHER} ${URL}` },
    { dismissedLinkPreviewUrl: null },
  ],
])("the server hears of previews only what was changed: %s", async (_, body, closed, change, expected) => {
  const sent = await told(body, closed, (edit) => edit.change(change));
  // toEqual passes over undefined fields, so the first row also holds if dismissedLinkPreviewUrl
  // is there but undefined.
  expect(sent).toEqual({ bodyMarkdown: change.text, attachments: [], ...expected });
});

test("a name that becomes a mention is saved, though it reads the same", async () => {
  const mention = { mentions: [{ id: 7, name: "Rune Sand" }] };
  const sent = await told("Hej @Rune Sand kommer du?", null, (edit) => edit.change(mention));
  expect(sent).toMatchObject({ bodyMarkdown: "Hej @[7] kommer du?" });
});

test("a comment without files can be changed, also when the server leaves them out", async () => {
  const sent = await told("Kl. 17", null, (edit) => edit.change({ text: "Kl. 18" }), {
    attachments: undefined,
  });
  expect(sent).toEqual({ bodyMarkdown: "Kl. 18", attachments: [] });
});
