/*
 * Drives the HTTP layer with `fetch` and `uploadForm` replaced, so that each test decides what the
 * network does and looks at both the request sent and the answer handed on. The first tests take
 * the functions one by one; the last group goes through one transport that its tests share, along
 * with the session's token. The common thread is that failures come back as a status and a body,
 * with status 0 where no answer can be relied on.
 */
import { uploadForm } from "@/platform/files/formUpload";
import { SILENCE } from "./abortable";
import { ApiError, errorCode } from "./ApiError";
import { isGone } from "./isGone";
import { isRefusal } from "./isRefusal";
import { mayHaveArrived } from "./mayHaveArrived";
import { newIdempotencyKey } from "./newIdempotencyKey";
import type { QueryValue } from "./records";
import { API_BASE, apiFetch, createNativeTransport, uploadFile, withQuery } from "./transport";

jest.mock("@/platform/files/formUpload", () => ({ uploadForm: jest.fn() }));

const server = jest.spyOn(globalThis, "fetch");

/**
 * Makes a new `Response` for each request: its body can be read only once, and some tests send
 * two.
 */
function answer(status: number, text: string | null = null): void {
  server.mockImplementation(async () => new Response(text, { status }));
}

// An entry is dropped when its text is empty, which covers null, undefined and an empty list; 0
// and false have a text and stay. Only `folderId` is sent empty, and only for "", not for null.
// The lone half of a surrogate pair would make plain `encodeURIComponent` raise, so it has to go
// out as U+FFFD.
it.each<[string, Record<string, QueryValue> | undefined, string]>([
  ["/groups", { q: "", limit: 30, cursor: null, public: undefined }, "/groups?limit=30"],
  ["/x", { flag: false, n: 0 }, "/x?flag=false&n=0"],
  ["/x", {}, "/x"],
  ["/x", undefined, "/x"],
  ["/x", { q: "æ ø/å" }, "/x?q=%C3%A6%20%C3%B8%2F%C3%A5"],
  ["/x", { ids: [1, 2], none: [] }, "/x?ids=1%2C2"],
  ["/x", { folderId: "", q: "" }, "/x?folderId="],
  ["/x", { folderId: null }, "/x"],
  ["/x", { q: "." }, "/x?q=."],
  ["/x", { q: "half a smile \uD83D" }, "/x?q=half%20a%20smile%20%EF%BF%BD"],
])("%s with %j is asked as %s", (path, query, expected) => {
  expect(withQuery(path, query)).toBe(expected);
});

it("makes keys of a fixed length", () => {
  // Even when the draw is 0, the last part must have eight characters: `0` and seven more.
  jest.spyOn(Math, "random").mockReturnValueOnce(0);
  expect(newIdempotencyKey()).toMatch(/^m-[0-9a-z]+-0[0-9a-z]{7}$/);
});

it("sends the client's headers, and a body only when there is one", async () => {
  answer(204);
  const common = {
    Accept: "application/json",
    "User-Agent": expect.stringMatching(/^Kavro-app\/\S+ \(android \S+\)$/),
    "X-Kavro-Client": "kavro-mobile/1",
    "Cache-Control": "no-store",
  };
  // An empty token counts as none. The headers are compared as a whole, so a stray `Authorization`
  // or `Content-Type` would fail here.
  await apiFetch("//odd", { token: "" });
  expect(server).toHaveBeenLastCalledWith(`${API_BASE}//odd`, {
    method: "GET",
    headers: common,
    body: undefined,
    signal: expect.any(AbortSignal),
  });
  // Null is a JSON value and is sent as the text `null`; only undefined means no body. A caller's
  // header replaces the client's own of the same name.
  await apiFetch("/x", { method: "POST", body: null, token: "t1", headers: { Accept: "text/plain" } });
  expect(server.mock.lastCall?.[1]).toMatchObject({
    method: "POST",
    headers: {
      ...common,
      Accept: "text/plain",
      Authorization: "Bearer t1",
      "Content-Type": "application/json",
    },
    body: "null",
  });
});

// Empty text becomes null, and text that isn't JSON is handed on as it stands. A code that isn't a
// string counts as none.
it.each<[number, string | null, unknown, string | null]>([
  [204, null, null, null],
  [502, "Bad gateway", "Bad gateway", null],
  [409, '{"error":{"code":"gone"}}', { error: { code: "gone" } }, "gone"],
  [409, '{"error":{"code":42}}', { error: { code: 42 } }, null],
])("hands on an answer %s with the text %j", async (status, text, body, code) => {
  answer(status, text);
  expect(await apiFetch("/x")).toEqual({ status, body });
  expect(errorCode(body)).toBe(code);
});

it("answers with status 0 when nothing comes back, or nothing of the server", async () => {
  server.mockRejectedValue(new TypeError("Network request failed"));
  expect(await apiFetch("/x")).toEqual({ status: 0, body: "Network request failed" });

  const page = "<h1>Welcome to our hotel</h1>";
  // These are the statuses a foreign page could do harm with: 200 and 302 would pass for success,
  // 401 would end the session.
  for (const status of [200, 302, 401]) {
    answer(status, page);
    expect(await apiFetch("/x")).toMatchObject({ status: 0 });
  }
  // An older server has no such address, and says so in its own way. Nobody can conclude more from it.
  answer(404, page);
  // The 404 keeps its status, but with a page as its body it proves neither that the thing is gone
  // nor that the request was refused.
  const missing = await apiFetch("/x");
  expect(missing).toEqual({ status: 404, body: page });
  const failure = new ApiError(missing.status, missing.body);
  expect([isGone(failure), isRefusal(failure), mayHaveArrived(failure)]).toEqual([false, false, true]);
});

it("gives up a connection that stays silent, and a file that doesn't move", async () => {
  jest.useFakeTimers();
  // Stands in for a request that never answers. Like the real ones it must fail on abort, or the
  // awaiting test would hang.
  const untilAborted = (signal: AbortSignal | null | undefined) =>
    new Promise<never>((_answer, fail) => {
      signal?.addEventListener("abort", () => fail(new Error("aborted")));
    });
  server.mockImplementation((_url, request) => untilAborted(request?.signal));
  const silent = apiFetch("/me");
  await jest.advanceTimersByTimeAsync(30_000);
  expect(await silent).toEqual({ status: 0, body: SILENCE });

  jest.mocked(uploadForm).mockImplementationOnce(({ onProgress, signal }) => {
    // Progress at 50 seconds starts the wait afresh, so the upload ends 60 seconds later, at 110:
    // not yet after 109, but one second on.
    setTimeout(() => onProgress?.(0.5), 50_000);
    return untilAborted(signal);
  });
  const file = { uri: "file:///a.jpg", name: "a.jpg", type: "image/jpeg" };
  const ended = jest.fn();
  void uploadFile("/uploads", file, {}, { idempotencyKey: "k" }).then(ended);
  await jest.advanceTimersByTimeAsync(109_000);
  expect(ended).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1000);
  // The caller's own signal was never aborted, so this counts as a network error and not as an
  // upload that was given up.
  expect(ended).toHaveBeenCalledWith({ status: 0, body: "network error" });
  jest.useRealTimers();
});

describe("the session's transport", () => {
  let token: string | null;
  // Clearing the token is what keeps the call to one: the second 401 then finds null where its
  // request had used `t1`, and is ignored.
  const expired = jest.fn(() => (token = null));
  const transport = createNativeTransport(() => token, expired);
  beforeEach(() => (token = "t1"));

  it("tells the session once that its token no longer counts", async () => {
    answer(401);
    const request = { method: "GET", path: "/feed", query: { sort: "" }, idempotencyKey: "k" } as const;
    const answers = await Promise.all([transport.request(request), transport.request(request)]);
    expect(answers.map(({ status }) => status)).toEqual([401, 401]);
    expect(expired).toHaveBeenCalledTimes(1);
    expect(server.mock.lastCall).toMatchObject([
      `${API_BASE}/feed`,
      { headers: { "Idempotency-Key": "k", Authorization: "Bearer t1" } },
    ]);
  });

  it("keeps the next user signed in when a refusal of the last one's token comes late", async () => {
    answer(401);
    const late = transport.request({ method: "GET", path: "/feed" });
    // The request has already taken `t1` by now, because the token is read before the first await.
    // Its 401 is compared with `t2` and so ends nothing.
    token = "t2";
    await late;
    expect(expired).not.toHaveBeenCalled();
  });

  it("uploads a file as a form, and never raises", async () => {
    const file = { uri: "file:///a.jpg", name: "a.jpg", type: "image/jpeg" };
    const upload = (signal?: AbortSignal) =>
      transport.upload(file, { type: "document", groupId: 7 }, undefined, signal);

    jest.mocked(uploadForm).mockResolvedValueOnce({ status: 201, text: '{"data":1}', header: () => null });
    expect(await upload()).toEqual({ status: 201, body: { data: 1 } });
    // The scope travels as JSON text, since the fields of a form are strings.
    expect(uploadForm).toHaveBeenCalledWith(
      expect.objectContaining({
        url: `${API_BASE}/uploads`,
        file,
        fields: { scope: '{"type":"document","groupId":7}' },
        headers: expect.objectContaining({
          "Idempotency-Key": expect.stringMatching(/^m-/),
          Authorization: "Bearer t1",
        }),
      }),
    );

    // Both uploads end with status 0, so the server may have stored the file, and the transport
    // keeps the key for this file and scope. What differs is the body, which tells a broken
    // connection from the caller's own abort.
    jest.mocked(uploadForm).mockRejectedValue(new Error("reset"));
    expect(await upload()).toEqual({ status: 0, body: "network error" });
    expect(await upload(AbortSignal.abort())).toEqual({ status: 0, body: "afbrudt" });

    // The file whose answer was lost is the same when it is sent again; once it has arrived, the next is another.
    jest.mocked(uploadForm).mockResolvedValue({ status: 201, text: '{"data":1}', header: () => null });
    // The first of these two still uses the kept key; its 201 settles the matter and the key is
    // forgotten, so the second gets a new one.
    await upload();
    await upload();
    // The first key is left out because that upload was answered with 201 at once. Those between
    // it and the last belong to one file sent again and again.
    const keys = jest.mocked(uploadForm).mock.calls.map(([{ headers }]) => headers["Idempotency-Key"]);
    expect(new Set(keys.slice(1, -1)).size).toBe(1);
    expect(keys.at(-1)).not.toBe(keys.at(-2));
  });
});
