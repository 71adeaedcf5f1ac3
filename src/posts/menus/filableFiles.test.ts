/*
 * Checks which attachments are offered as documents, and how files with the same name are
 * labelled. Both tests build on one ready file and change only the fields that matter to a case.
 */
import type { Attachment } from "@/media/records";
import { fileLabel, filableFiles } from "./filableFiles";

function file(id: number, fields: Partial<Attachment> = {}): Attachment {
  return {
    id,
    uploadId: id,
    kind: "file",
    position: id,
    status: "ready",
    url: `/files/${id}`,
    renditions: null,
    posterUrl: null,
    hlsUrl: null,
    durationSeconds: null,
    filename: "referat.pdf",
    contentType: null,
    filesize: 0,
    width: null,
    height: null,
    ...fields,
  };
}

test("offers ready files that aren't documents yet", () => {
  const attachments = [
    file(1),
    file(2, { kind: "image" }),
    file(3, { status: "processing" }),
    file(4, { url: null }),
    file(5, { inDocuments: true }),
    file(6),
  ];
  const ids = (addToDocuments: boolean) =>
    filableFiles({ attachments, can: { addToDocuments } }).map(({ id }) => id);
  // Files 2 to 5 each miss one condition: kind, status, address, or not being a document yet.
  // Without the permission even 1 and 6 go.
  expect([ids(true), ids(false)]).toEqual([[1, 6], []]);
});

// 1024 and 1025 bytes both read as 1 KB, so the size tells nothing and the place, 1, is used. A
// size of 0 gives no text and ends the same way.
test.each([
  ["a name of its own", [file(1), file(2, { filename: "kort.png" })], "referat.pdf"],
  ["another size", [file(1, { filesize: 1024 }), file(2, { filesize: 4096 })], "referat.pdf (1 KB)"],
  ["the same size", [file(1, { filesize: 1024 }), file(2, { filesize: 1025 })], "referat.pdf (1)"],
  ["no size", [file(1), file(2, { filesize: 1024 })], "referat.pdf (1)"],
])("a file with %s is told apart", (_, offered, label) => {
  const [first = file(1)] = offered;
  expect(fileLabel(first, offered, "da")).toBe(label);
});
