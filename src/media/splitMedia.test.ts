/*
 * Checks which of the three parts of `splitMedia` each attachment lands in, comparing ids alone.
 * The attachments below are shared by the cases and differ only in kind, status and addresses.
 */
import { makeAttachment } from "@/demo/attachments";
import type { Attachment } from "./records";
import { splitMedia } from "./splitMedia";

/**
 * The given fields come after the default `url`, so a case can take the address away with `url:
 * null`.
 */
function attachment(id: number, { kind = "image", ...fields }: Partial<Attachment>): Attachment {
  return makeAttachment(id, kind, { url: `/files/${id}`, ...fields });
}

const image = attachment(1, {});
const video = attachment(2, { kind: "video", url: null, hlsUrl: "/stream" });
const processing = attachment(3, { kind: "video", status: "processing", url: null });
const streamless = attachment(4, { kind: "video", url: null });
const song = attachment(5, { kind: "audio" });

function ids(list: Attachment[]): number[] {
  return list.map(({ id }) => id);
}

// In the third case only video 2 is showable, which makes it a lone video. The grid stays empty,
// and both videos go to `videos`.
it.each([
  ["a lone ready video", [video], { grid: [], videos: [2], files: [] }],
  ["a picture and a video", [image, video], { grid: [1, 2], videos: [], files: [] }],
  ["a ready video and one that isn't", [video, processing], { grid: [], videos: [2, 3], files: [] }],
  ["a video without any address", [image, streamless], { grid: [1], videos: [4], files: [] }],
  [
    "what can't be shown",
    [
      attachment(6, { status: "processing" }),
      attachment(7, { kind: "file", url: null }),
      attachment(8, { kind: "audio", status: "failed" }),
      song,
    ],
    { grid: [], videos: [], files: [5] },
  ],
])("splits %s", (_case, attachments, expected) => {
  const split = splitMedia(attachments);
  expect({ grid: ids(split.grid), videos: ids(split.videos), files: ids(split.files) }).toEqual(expected);
});
