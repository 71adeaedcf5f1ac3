/*
 * Runs useStartingPicks on the real store of first messages, with an api that answers from fixed
 * data, and checks whose text stands where afterwards. openFor covers links to a person: it writes
 * first, mounts the hook while it isn't ready, then makes it ready and may write again before the
 * lookup ends. The last test covers links to a post, where a choice of people competes with the
 * lookup in the same way.
 */
import { act, renderHook } from "@testing-library/react-native";
import { setOwner } from "@/session/cache/ownedFiles";
import { forgetEverything } from "@/session/cache/wipe";
import { firstMessageTo, type FirstMessagePiece } from "./firstMessageTo";
import { useStartingPicks } from "./useStartingPicks";

const person = (id: number) => ({
  id,
  name: `P${id}`,
  avatar: { small: "", medium: "", large: "" },
  isBot: false,
});
/**
 * Jest lifts the mock factories above this line and accepts this outer variable in them because
 * its name begins with mock.
 */
const mockOther = person(9);
jest.mock("@/session/api/ApiContext", () => ({
  useApi: () => ({
    user: async (id: number) => ({ data: { id, name: `P${id}`, avatar: null } }),
    postParticipants: async () => ({ data: { conversationId: null, users: [mockOther], total: 1 } }),
  }),
}));
jest.mock("@/platform/pages/webCookies", () => ({ forgetWebSession: () => {} }));
jest.mock("@/shell/useReplaceWith", () => ({ useReplaceWith: () => () => {} }));

beforeEach(() => {
  forgetEverything();
  setOwner(1);
});

/** A text stands there for some people; then the profile of the eighth leads there again. */
async function openFor(people: number[], writeMeanwhile = () => {}, text = "Hej") {
  const writing = firstMessageTo({ toUserId: 8 });
  if (people.length > 0) writing.change({ text, people: people.map(person) });
  const options = { toUserId: 8, postId: undefined, writing, onLeftOut: () => {}, onFailed: () => {} };
  const { rerender } = renderHook((isReady: boolean) => useStartingPicks({ ...options, isReady }), {
    initialProps: false,
  });
  await act(async () => {});
  // Until isReady is true nothing may be put aside, even where the text is for somebody else.
  expect(writing.state.get().sent).toEqual([]);
  // The effect starts the lookup here and is past its first check when writeMeanwhile runs, so
  // what that writes meets only the check after the await.
  rerender(true);
  writeMeanwhile();
  await act(async () => {});
  const shown = ({ content }: FirstMessagePiece) => [content.text, content.people.map(({ id }) => id)];
  const { field, sent } = writing.state.get();
  return { field: shown(field), beside: sent.map(shown) };
}

test("what was turned to somebody else stays theirs when the first one's profile leads there again", async () => {
  // User 8 isn't among [7], so the text is put aside with its people and the field starts again
  // with 8 alone.
  expect(await openFor([7])).toEqual({ field: ["", [8]], beside: [["Hej", [7]]] });
});

test("what was begun for the person goes on", async () => {
  expect(await openFor([7, 8])).toEqual({ field: ["Hej", [7, 8]], beside: [] });
});

test("nobody is added to what is written to somebody else while the person is looked up", async () => {
  const write = () => firstMessageTo({ toUserId: 8 }).change({ text: "Hej Bo", people: [person(7)] });
  expect(await openFor([], write)).toEqual({ field: ["Hej Bo", [7]], beside: [] });
});

test("a choice without words, on a screen in another tab, isn't joined to the person", async () => {
  // Without words there is nothing to put aside: 7 is dropped, 8 comes in and beside stays empty.
  expect(await openFor([7], () => {}, "")).toEqual({ field: ["", [8]], beside: [] });
});

test.each([
  ["nobody", [], [9]],
  ["somebody else", [7], [7]],
])("who chooses %s while a post's people are looked up writes to them", async (_, chosen, expected) => {
  const writing = firstMessageTo({ postId: 3 });
  const options = { toUserId: undefined, postId: 3, writing, isReady: true };
  renderHook(() => useStartingPicks({ ...options, onLeftOut: () => {}, onFailed: () => {} }));
  // The change puts another people array in the store, so the comparison by identity after the
  // lookup fails and 9 isn't filled in.
  if (chosen.length > 0) writing.change({ people: chosen.map(person) });
  await act(async () => {});
  expect(writing.state.get().field.content.people.map(({ id }) => id)).toEqual(expected);
});
