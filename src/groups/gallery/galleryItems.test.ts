/*
 * Checks which attachments the gallery keeps, and that they stay in their order.
 */
import { galleryItems } from "./galleryItems";

it("shows the pictures and films that there is something to show of", () => {
  const file = { status: "ready", url: "/a", hlsUrl: null } as const;
  const picture = { ...file, kind: "image" } as const;
  // A film without a url still counts because it has a stream.
  const streamed = { ...file, kind: "video", url: null, hlsUrl: "/a.m3u8" } as const;
  const film = { ...file, kind: "video" } as const;
  // Each of these lacks one thing: an address, readiness or a kind that can be shown.
  const others = [
    { ...picture, url: null },
    { ...film, url: null },
    { ...film, status: "processing" } as const,
    { ...file, kind: "audio" } as const,
    { ...file, kind: "file" } as const,
  ];
  expect(galleryItems([picture, ...others, streamed, film])).toEqual([picture, streamed, film]);
});
