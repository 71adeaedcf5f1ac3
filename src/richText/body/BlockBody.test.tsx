/*
 * Renders BlockBody with real blocks and checks what is shown and where presses lead. The browser
 * module is mocked, and the two handlers in links record paths and profile ids, so each press can
 * be traced to one destination. The later tests cover missing and malformed data, list numbers,
 * and the two ways a long text is cut: by lines behind a fold, and by steps of blocks when it is
 * open.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { openInBrowser, openSystemBrowser } from "@/platform/pages/browser";
import { KAVRO_URL } from "@/session/config";
import type { RichBlock, RichInline } from "../records";
import { BlockBody } from "./BlockBody";

jest.mock("@/platform/pages/browser");

const links = { onOpenPath: jest.fn(), onOpenProfile: jest.fn() };
const text = (value: string): RichInline => ({ type: "text", text: value });
const paragraph = (...content: RichInline[]): RichBlock => ({ type: "paragraph", content });
const link = (href: string): RichInline => ({ type: "link", href, content: [text(href)] });

beforeEach(() => {
  jest.mocked(openInBrowser).mockResolvedValue();
  // Opening the mail address fails in these tests, so a press has to cope with a rejected promise.
  jest.mocked(openSystemBrowser).mockRejectedValue(new Error("no app for it"));
});

test("links open where they belong", () => {
  // One link for each outcome: the service's own address loses its host but keeps query and hash,
  // a web address goes to the browser, and a mail address goes to the system with its capitals
  // intact. The ftp link leads nowhere.
  const blocks = [
    paragraph(link(`${KAVRO_URL}/grupper/haven?a#b`), link("https://a.dk/b"), link("MAILTO:a@b.dk")),
    paragraph(link("ftp://a.dk"), { type: "mention", userId: 2, name: "Ida Vang" }),
    paragraph({ type: "mention", userId: null, name: "alle" }),
  ];
  render(<BlockBody blocks={blocks} fallback="" links={links} />);
  for (const shown of screen.getAllByRole("link")) fireEvent.press(shown);
  // A mention without a user id gets no link role, so the loop above doesn't reach it; pressing it
  // must not open a profile.
  fireEvent.press(screen.getByText("@alle"));
  expect(links.onOpenPath.mock.calls).toEqual([["/grupper/haven?a#b"]]);
  expect(jest.mocked(openInBrowser).mock.calls).toEqual([["https://a.dk/b"]]);
  expect(jest.mocked(openSystemBrowser).mock.calls).toEqual([["MAILTO:a@b.dk"]]);
  expect(links.onOpenProfile.mock.calls).toEqual([[2]]);
});

// Null means there are no blocks, so the fallback is used; an empty list counts as a text that is
// empty.
test("a body without blocks shows the plain text; one with an empty list shows nothing", () => {
  render(<BlockBody blocks={null} fallback="Hej" links={links} />);
  expect(screen.getByText("Hej")).toBeOnTheScreen();
  screen.rerender(<BlockBody blocks={[]} fallback="Hej" links={links} />);
  expect(screen.queryByText("Hej")).toBeNull();
});

test("numbers go on from where a list starts", () => {
  const items = ["a", "b", "c"].map((entry) => [paragraph(text(entry))]);
  render(<BlockBody blocks={[{ type: "list", ordered: true, start: 9, items }]} fallback="" links={links} />);
  // The pattern matches markers only: 9 + 0, 9 + 1 and 9 + 2, each followed by a full stop.
  expect(screen.getAllByText(/^\d+\.$/).map(({ props }) => props.children)).toEqual(["9.", "10.", "11."]);
});

test("what this version doesn't know is shown by its children, and odd data never raises", () => {
  // JSON.parse returns any, which lets shapes through that RichBlock would forbid. Spoiler, aside
  // and glow are unknown types, so the text inside is reached through their blocks and content
  // alone.
  const blocks = JSON.parse(`[
    null, 3, { "type": "rule" }, { "type": "paragraph" }, { "type": "image" }, { "type": "list", "items": [null] },
    { "type": "blockquote", "blocks": 4 }, { "type": "code", "text": {} },
    { "type": "spoiler", "blocks": [{ "type": "aside", "content": [
      { "type": "glow", "content": [{ "type": "text", "text": "Hemmeligt" }] },
      { "type": "text", "text": { "no": "text" } }, { "type": "mention" }, { "type": "emoji" }, { "type": "link" }
    ] }] }
  ]`);
  render(<BlockBody blocks={blocks} fallback="" links={links} />);
  expect(screen.getByText(/Hemmeligt/)).toBeOnTheScreen();
  // Neither a mention without an id nor a link without an href may pose as a link.
  expect(screen.queryByRole("link")).toBeNull();
});

test("behind a fold only what shows is drawn, and an open text comes whole, step by step", () => {
  jest.useFakeTimers();
  const lines = Array.from({ length: 5000 }, (_, line) => paragraph(text(`linje ${line}`)));
  // One paragraph with 5000 line breaks: the fold has to cut inside a block, not just between
  // blocks.
  const breaks = lines.flatMap((_, line) => [text(`vers ${line}`), { type: "break" } as const]);
  render(<BlockBody blocks={lines} fallback="" links={links} lines={12} />);
  expect(screen.getAllByText(/linje/)).toHaveLength(12);
  screen.rerender(<BlockBody blocks={[paragraph(...breaks)]} fallback="" links={links} lines={12} />);
  expect(screen.queryByText(/vers 11/)).toBeOnTheScreen();
  expect(screen.queryByText(/vers 20/)).toBeNull();

  screen.rerender(<BlockBody blocks={lines.slice(0, 300)} fallback="" links={links} />);
  // Without a fold the first 40 blocks are drawn at once, and the fake timers hold back the rest.
  expect(screen.getAllByText(/linje/).length).toBeLessThan(100);
  // Each round needs its own act, since the next timer is set by an effect after the render. Seven
  // rounds reach 320 blocks, enough for 300; the others find nothing to do.
  for (let step = 0; step < 10; step++) act(() => jest.runOnlyPendingTimers());
  expect(screen.getAllByText(/linje/)).toHaveLength(300);
  jest.useRealTimers();
});
