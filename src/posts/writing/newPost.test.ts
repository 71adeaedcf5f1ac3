/*
 * Checks how newPost turns written content into what is sent: the trimmed body, the mentions, a
 * poll without text and the dismissed preview.
 */
import { emptyPoll } from "@/compose/polls/pollDraft";
import { newPost } from "./newPost";

const written = {
  text: " Hej @alle og @Ida ",
  mentions: [
    { id: "alle" as const, name: "alle" },
    { id: 12, name: "Ida" },
  ],
  title: "",
  isAnonymous: false,
  dismissed: null,
  poll: null,
};

// Both rows hold the same post, once as names with a list of mentions and once with the markers
// already in the text, and must give the same body.
test.each([
  ["of a plain field", {}],
  ["of a formatted field", { text: "Hej @[alle] og @[12]", mentions: [], labels: [] }],
])("an anonymous post %s doesn't call everyone", (_, body) => {
  expect(newPost({ ...written, ...body }, [7, 5])).toEqual({
    bodyMarkdown: "Hej @[alle] og @[12]",
    title: null,
    attachments: [{ uploadId: 7 }, { uploadId: 5 }],
    isAnonymous: false,
    dismissedLinkPreviewUrl: null,
  });
  expect(newPost({ ...written, ...body, isAnonymous: true }, []).bodyMarkdown).toBe("Hej @alle og @[12]");
});

test("a poll alone speaks for itself, and a dismissed preview counts while its link is the first", () => {
  const poll = { ...emptyPoll(), question: " Hvem? ", options: ["Ida", "Bo"] };
  expect(newPost({ ...written, text: " ", poll }, [])).toMatchObject({
    bodyMarkdown: "Hvem?",
    polls: [{ name: "Hvem?" }],
  });

  const dismissed = "https://havefolk.example/a";
  const sent = (text: string) => newPost({ ...written, dismissed, text }, []).dismissedLinkPreviewUrl;
  expect(sent(`Se ${dismissed} nu`)).toBe(dismissed);
  expect(sent(`Se https://andre.example og ${dismissed}`)).toBeNull();
});
