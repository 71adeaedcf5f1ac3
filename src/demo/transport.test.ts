/*
 * Runs the demo's transport on fake timers, with `handle` as a way past its delays. One test
 * covers plain requests, the other takes two uploads all the way into a post.
 */
import type { Post } from "@/posts/records";
import { createDemo } from "./createDemo";

jest.useFakeTimers();

const photo = { uri: "blob:photo", name: "photo.jpg", type: "image/jpeg" };

test("requests are answered in their order, with copies", async () => {
  const { transport, handle } = createDemo({ storeShots: false });
  const answer = transport.request({ method: "GET", path: "/posts/3000" });
  const unknown = transport.request({ method: "GET", path: "/conversations/with?userIds=2" });
  // Just the transport's answer delay, so both answers exist before the post is hidden.
  await jest.advanceTimersByTimeAsync(120);
  // The post changes after its answer was made but before the test looks at it. `isHidden` is
  // still false only if the answer is a copy.
  handle({ method: "POST", path: "/posts/3000/hide" });
  expect((await answer).body).toMatchObject({ data: { isHidden: false } satisfies Partial<Post> });
  expect(await unknown).toEqual({
    status: 404,
    body: { title: "not in fixtures", path: "/conversations/with?userIds=2" },
  });
});

test("an upload reports its progress and can be posted", async () => {
  const { transport, handle } = createDemo({ storeShots: false });
  const progress: number[] = [];
  const uploads = [
    transport.upload(photo, { type: "group", id: 71 }, (done) => progress.push(done)),
    transport.uploadVideo({ ...photo, type: "video/mp4" }, { type: "group", id: 71 }),
  ];
  // Four steps of 150 ms finish both uploads.
  await jest.advanceTimersByTimeAsync(600);
  expect(progress).toEqual([0.25, 0.5, 0.75, 1]);
  expect(await Promise.all(uploads)).toMatchObject([
    { status: 201, body: { data: { id: 5000, status: "ready" } } },
    { status: 201, body: { data: { id: 5001, status: "processing" } } },
  ]);
  // Ids count up from 5000 as uploads finish, and the picture's timer was started first.
  const body = { bodyMarkdown: "Se", attachments: [{ uploadId: 5000 }, { uploadId: 5001 }] };
  expect(handle({ method: "POST", path: "/groups/71/posts", body })).toMatchObject({
    body: { data: { attachments: [{ kind: "image", url: "blob:photo" }, { kind: "video" }] } },
  });
});
