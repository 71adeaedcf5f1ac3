/*
 * Checks openComposer through the route it pushes and the drafts it leaves behind. The time is
 * passed in by hand, and now only grows, as the module remembers between tests when the composer
 * was last opened.
 */
import { setOwner } from "@/session/cache/ownedFiles";
import { forgetRecords } from "@/session/cache/wipe";
import { getDraft, setDraft } from "@/session/drafts";
import { openComposer } from "./openComposer";
import { postIn } from "./writing/postIn";

const mockPush = jest.fn();
// Jest lifts this call above the imports; the inner arrow reads mockPush only when a route is
// pushed.
jest.mock("expo-router", () => ({ router: { push: (route: string) => mockPush(route) } }));

const LINK = "https://kavro.example/opslag/7";
let now = 0;
/**
 * Exactly 1000 ms after the last opening no longer counts as a double tap.
 */
const create = (slug: string) => openComposer({ mode: "create", slug, text: LINK }, (now += 1000));

test("a double tap opens the composer once", () => {
  openComposer({ mode: "edit", slug: "a b", postId: 7 }, (now += 1000));
  openComposer({ mode: "edit", slug: "a b", postId: 7 }, now + 500);
  expect(mockPush.mock.calls).toEqual([["/skriv?slug=a%20b&postId=7"]]);
});

test("what is shared goes behind what the user had begun to write, and once", () => {
  const [mentions, labels] = [[{ id: 3, name: "Bo" }], [{ id: 4, name: "Eva" }]];
  setDraft("post:haven", "Hej @Bo  ", mentions, { title: "Nyt", labels });
  create("haven");
  // Not a double tap: the link is left out because the draft has it already.
  create("haven");
  create("ny");
  expect(getDraft("post:haven")).toMatchObject({
    text: `Hej @Bo\n\n${LINK} `,
    title: "Nyt",
    mentions,
    labels,
  });
  expect(getDraft("post:ny")?.text).toBe(`${LINK} `);
});

test("a link that waits until it is known whether a post has arrived doesn't wait for the next user", async () => {
  setOwner(1);
  const writing = postIn("haven");
  writing.change({ text: "Hej" });
  await writing.send(async ({ memory }) => {
    memory.set({ content: "", key: "k", at: Date.now() });
    throw new Error("lost");
  });
  create("haven");
  forgetRecords();
  setOwner(2);
  await writing.settle(async () => false);
  expect(getDraft("post:haven")).toBeNull();
});
