/*
 * Renders PostCard with its real parts but without a network, router or embedded pages. The first
 * test reads the accessibility actions of the card and fires two of them, checking that they reach
 * the callbacks. The second strips the lists from a record, lets `makeWhole` repair it and checks
 * that the post and its comment are still drawn.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { makePost, MAY } from "@/demo/makePost";
import type { Post } from "@/posts/records";
import { comment, person, SELF } from "@/posts/thread/testing/makeThread";
import { makeWhole } from "@/session/api/wholeRecords";
import { queryClient } from "@/session/cache/queryClient";
import type { CardActions } from "./cardActions";
import { PostCard } from "./PostCard";

/**
 * An empty but well-formed answer, so that any query started by the card settles without data.
 */
const mockNothing = async () => ({ data: [], meta: {} });
// The proxy gives the same function for whatever method is asked for, so the test needn't list the
// calls that the card's parts make.
jest.mock("@/session/api/ApiContext", () => ({ useApi: () => new Proxy({}, { get: () => mockNothing }) }));
jest.mock("@/session/api/transport", () => ({}));
jest.mock("expo-router", () => ({ router: {} }));
jest.mock("@/platform/pages/EmbeddedPage", () => ({ EmbeddedPage: () => null }));

/**
 * Plain spies shared by both tests and not cleared between them.
 */
const actions: CardActions = {
  onOpenPost: jest.fn(),
  onOpenGroup: jest.fn(),
  onOpenProfile: jest.fn(),
  onOpenPath: jest.fn(),
  onOpenWeb: jest.fn(),
  onEdit: jest.fn(),
};

/**
 * The viewer's own post with one comment, in a group that has a slug. Without the slug, PostCard
 * would leave out the group and its action.
 */
const POST = makePost(
  7,
  { id: 4, slug: "haven", name: "Haven" },
  person(SELF),
  "2026-01-01T12:00:00.000Z",
  null,
  { excerpt: "Der er kaffe", can: MAY.own, comments: [comment(1)], topLevelCommentCount: 1 },
);

/**
 * Must be awaited, because the last step lets pending updates finish inside `act` before the test
 * looks at the screen.
 */
async function show(post: Post, showGroup = false) {
  render(
    <QueryClientProvider client={queryClient}>
      <PostCard post={post} showGroup={showGroup} {...actions} />
    </QueryClientProvider>,
  );
  // The icons' font loads.
  await act(async () => {});
}

test("a screen reader goes from post to post, and can do all that the card offers", async () => {
  await show(POST, true);
  const card = screen.getByLabelText(/^Haven\. .*Der er kaffe$/);
  const names = card.props.accessibilityActions.map(({ name }: { name: string }) => name);
  // Compared as an exact list, so a new, missing or reordered action fails here.
  expect(names).toEqual(["activate", "like", "comment", "share", "group", "more"]);
  fireEvent(card, "accessibilityAction", { nativeEvent: { actionName: "comment" } });
  fireEvent(card, "accessibilityAction", { nativeEvent: { actionName: "group" } });
  expect(actions.onOpenPost).toHaveBeenCalledWith(POST, { focusComposer: true });
  expect(actions.onOpenGroup).toHaveBeenCalledWith(POST.group);
});

test("a record without its empty lists is drawn like any other", async () => {
  const lists = ["attachments", "polls", "reactions"];
  // Deletes from a shallow copy, as POST is shared with the other test and must keep its lists.
  const without = <Record extends object>(record: Record): Record => {
    const copy = { ...record };
    for (const list of lists) Reflect.deleteProperty(copy, list);
    return copy;
  };
  const post = {
    ...without(POST),
    comments: [without(comment(1, { bodyBlocks: null, bodyHtml: "<p>Tak!</p>" }))],
  };
  // The return value isn't used: the test counts on `post` itself being filled in, and on the
  // comment inside it.
  makeWhole(post);
  await show(post);
  // Hidden elements are included because the question is what gets drawn, not what a screen reader
  // is offered.
  for (const text of ["Der er kaffe", "Tak!"]) {
    expect(screen.getByText(text, { includeHiddenElements: true })).toBeOnTheScreen();
  }
});
