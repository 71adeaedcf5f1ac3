import { InfiniteQueryObserver } from "@tanstack/react-query";
import { patchEverywhere } from "./everywhere";
import { keepLaterChanges } from "./keepLaterChanges";
import { queryClient } from "./queryClient";

interface Row {
  id: number;
  name: string;
}

const isBo = (value: object): value is Row => "id" in value && value.id === 1;

test.each<[string, unknown, unknown, unknown]>([
  ["a record", { id: 1, name: "Bo", age: 7 }, { id: 1, name: "Bo", age: 8 }, { id: 1, name: "Eva", age: 8 }],
  [
    "a row of a whole list",
    [{ id: 1, name: "Bo" }],
    [
      { id: 2, name: "Ib" },
      { id: 1, name: "Bo" },
    ],
    [
      { id: 2, name: "Ib" },
      { id: 1, name: "Eva" },
    ],
  ],
])("what changes in %s while it is read again stays changed", async (_, cached, answer, expected) => {
  const queryKey = ["read again"];
  queryClient.setQueryData(queryKey, cached);
  const read = queryClient.fetchQuery({ queryKey, queryFn: async () => answer, staleTime: 0 });
  patchEverywhere(isBo, () => ({ name: "Eva" }));
  await read;
  expect(queryClient.getQueryData(queryKey)).toEqual(expected);
});

test("what changes while a next page is on its way stays changed", async () => {
  let answer: (given: Row[]) => void = () => {};
  const observer = new InfiniteQueryObserver(queryClient, {
    queryKey: ["list"],
    queryFn: ({ pageParam }) =>
      pageParam === 0 ? [{ id: 1, name: "Bo" }] : new Promise<Row[]>((resolve) => (answer = resolve)),
    initialPageParam: 0,
    getNextPageParam: (_, pages) => pages.length,
    structuralSharing: keepLaterChanges,
  });
  const leave = observer.subscribe(() => {});
  await observer.refetch();
  const next = observer.fetchNextPage();
  patchEverywhere(isBo, () => ({ name: "Eva" }));
  answer([{ id: 2, name: "Ib" }]);
  await next;
  expect(observer.getCurrentResult().data?.pages).toEqual([
    [{ id: 1, name: "Eva" }],
    [{ id: 2, name: "Ib" }],
  ]);
  leave();
});
