/*
 * Runs the client's operations against servedAnswer's shortened answers, and checks its paging on
 * a hand-made list. The first two tests wrap the demo transport's request, so that createApi gets
 * the reworked answers. Both start their operations, move the fake clock by a second and then
 * await the results: awaited first, an operation that waits for a timer would never finish.
 */
import type { DemoAnswer } from "@/demo/area";
import { ok } from "@/demo/answers";
import { createDemo } from "@/demo/createDemo";
import { OPERATIONS } from "@/demo/testing/operations";
import { createRecordCheck } from "@/demo/testing/createRecordCheck";
import { createApi } from "@/session/api/createApi";
import { makeWhole } from "@/session/api/wholeRecords";
import { servedAnswer } from "./servedAnswer";

jest.useFakeTimers();

/** The operations that fail. */
async function failing(serve: typeof servedAnswer): Promise<string[]> {
  const tried = Object.entries(OPERATIONS).map(async ([name, operation]) => {
    const { transport } = createDemo({ storeShots: false });
    const request: typeof transport.request = async (asked) =>
      serve({ ...asked, body: undefined }, await transport.request(asked));
    // A rejected operation becomes its name, so one failure doesn't end Promise.all for the
    // others.
    return operation(createApi({ ...transport, request })).then(
      () => [],
      () => [name],
    );
  });
  await jest.advanceTimersByTimeAsync(1000);
  return (await Promise.all(tried)).flat();
}

test("no operation takes an answer without a record for a failure where none is needed", async () => {
  // Operations that fail with untouched answers too are part of what is expected.
  expect(await failing(servedAnswer)).toEqual(await failing((_, answer) => answer));
});

test("what the server leaves out is missed by nobody", async () => {
  const recordFaults = createRecordCheck();
  const { transport } = createDemo({ storeShots: false });
  const request: typeof transport.request = async (asked) => {
    const answer = servedAnswer({ ...asked, body: undefined }, await transport.request(asked));
    // The result isn't used: what makeWhole fills in has to land in this same body.
    makeWhole(answer.body);
    return answer;
  };
  const api = createApi({ ...transport, request });
  const read = ["groups", "events", "adminMembers", "member", "profile", "conversations", "post"] as const;
  const faults = read.map(async (name) => recordFaults(name, await OPERATIONS[name](api)));
  await jest.advanceTimersByTimeAsync(1000);
  expect((await Promise.all(faults)).flat()).toEqual([]);
});

test("the pages of a list have each row once, also when the last one read is gone by the next", () => {
  const hit = (id: number, resultType = "post") => ({ id, resultType });
  // Two hits share the id 1 and differ in kind. With the default of four rows a page, the first
  // page ends at post 3 and its cursor is `3 post3`.
  const rows = [hit(1), hit(1, "group"), ...[2, 3, 4, 5, 6].map((id) => hit(id))];
  const read = (from: object[], cursor?: unknown) => {
    const request = { method: "GET", path: "/search", query: { cursor, limit: "20" } };
    return servedAnswer(request, ok(from)) as DemoAnswer & {
      body: { data: object[]; page: { nextCursor: string | null } };
    };
  };
  const { data, page } = read(rows).body;
  expect(data).toEqual(rows.slice(0, 4));
  // The new row in front moves post 3 to index 4, so this page starts at index 5, with post 4.
  expect(read([hit(9), ...rows], page.nextCursor).body).toMatchObject({
    data: rows.slice(4),
    page: { nextCursor: null, hasMore: false },
  });
  const withoutLast = rows.filter((row) => row !== data.at(-1));
  expect(read(withoutLast, page.nextCursor).body.data).toEqual(rows.slice(4));
});
