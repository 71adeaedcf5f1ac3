/*
 * Tests the cleaning of file names and how a share ends, with the phone's share sheet replaced by
 * a mock.
 */
import { shareDownload } from "@/platform/files/shareFile";
import { forgetRecords } from "@/session/cache/wipe";
import { cleanFilename, shareRemoteFile } from "./shareRemoteFile";

jest.mock("@/platform/files/shareFile", () => ({ shareDownload: jest.fn(), forgetShared: () => {} }));

// A run of unfit characters becomes one underscore: in `../../é` the last slash and the é are
// replaced together.
test.each([
  ["Referat: møde 3/4?.pdf", "Referat_ møde 3_4_.pdf"],
  ["ÆØÅ æøå_-.txt", "ÆØÅ æøå_-.txt"],
  ["../../é", ".._.._"],
  ["???", "fil"],
  ["", "fil"],
])("shares %j as %j", (name, expected) => {
  expect(cleanFilename(name)).toBe(expected);
});

test("sharing ends with the session, and isn't told of as a failure then", async () => {
  // This promise settles only by its signal, so the share is still pending when the records are
  // forgotten.
  jest
    .mocked(shareDownload)
    .mockImplementation(
      (_url, _name, options) =>
        new Promise((_, reject) =>
          options?.signal?.addEventListener("abort", () => reject(new Error("ended"))),
        ),
    );
  const sharing = shareRemoteFile("/fil/1", "referat.pdf");
  forgetRecords();
  await expect(sharing).resolves.toBeUndefined();

  jest.mocked(shareDownload).mockRejectedValue(new Error("offline"));
  await expect(shareRemoteFile("/fil/1", "referat.pdf")).rejects.toThrow("offline");
});
