/*
 * Patches a row of the first page while the second is still being fetched, and checks that both
 * the patch and the new page are there afterwards.
 */
import { InfiniteQueryObserver } from "@tanstack/react-query";
import { patchEverywhere } from "./everywhere";
import { keepLaterChanges } from "./keepLaterChanges";
import { queryClient } from "./queryClient";

interface Row {
  id: number;
  name: string;
}

test("what changes while a next page is on its way stays changed", async () => {
  let answer: (given: Row[]) => void = () => {};
  const observer = new InfiniteQueryObserver(queryClient, {
    queryKey: ["list"],
    queryFn: ({ pageParam }) =>
      pageParam === 0 ? [{ id: 1, name: "Bo" }] : new Promise<Row[]>((resolve) => (answer = resolve)),
    initialPageParam: 0,
    // One loaded page gives the param 1, which takes the branch that waits for the answer.
    getNextPageParam: (_, pages) => pages.length,
    structuralSharing: keepLaterChanges,
  });
  const leave = observer.subscribe(() => {});
  await observer.refetch();
  const next = observer.fetchNextPage();
  const isBo = (value: object): value is Row => "id" in value && value.id === 1;
  // The running fetch still holds the page with "Bo", so its result would bring the old name back
  // if the cached page didn't win.
  patchEverywhere(isBo, () => ({ name: "Eva" }));
  answer([{ id: 2, name: "Ib" }]);
  await next;
  expect(observer.getCurrentResult().data?.pages).toEqual([
    [{ id: 1, name: "Eva" }],
    [{ id: 2, name: "Ib" }],
  ]);
  leave();
});
