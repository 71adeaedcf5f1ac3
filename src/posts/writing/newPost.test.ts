import { emptyPoll } from "@/compose/polls/pollDraft";
import { newPost } from "./newPost";

const written = {
  body: {
    text: " Hej @alle og @Ida ",
    mentions: [
      { id: "alle" as const, name: "alle" },
      { id: 12, name: "Ida" },
    ],
  },
  title: null,
  uploadIds: [7, 5],
  anonymous: false,
  dismissedUrl: null,
  poll: null,
};

test.each([
  ["of a plain field", written.body],
  ["of a formatted field", { text: "Hej @[alle] og @[12]", mentions: [], labels: [] }],
])("an anonymous post %s doesn't call everyone", (_, body) => {
  expect(newPost({ ...written, body })).toEqual({
    bodyMarkdown: "Hej @[alle] og @[12]",
    title: null,
    attachments: [{ uploadId: 7 }, { uploadId: 5 }],
    isAnonymous: false,
    dismissedLinkPreviewUrl: null,
  });
  expect(newPost({ ...written, body, anonymous: true }).bodyMarkdown).toBe("Hej @alle og @[12]");
});

test("a poll alone speaks for itself, and a dismissed preview counts while its link is the first", () => {
  const poll = { ...emptyPoll(), question: " Hvem? ", options: ["Ida", "Bo"] };
  const body = { text: " ", mentions: [] };
  expect(newPost({ ...written, body, poll })).toMatchObject({
    bodyMarkdown: "Hvem?",
    polls: [{ name: "Hvem?" }],
  });

  const dismissedUrl = "https://havefolk.example/a";
  const dismissed = (text: string) =>
    newPost({ ...written, dismissedUrl, body: { text, mentions: [] } }).dismissedLinkPreviewUrl;
  expect(dismissed(`Se ${dismissedUrl} nu`)).toBe(dismissedUrl);
  expect(dismissed(`Se https://andre.example og ${dismissedUrl}`)).toBeNull();
});
