/*
 * Checks how `shareDownload` fails: which status its error carries, and that a download given up
 * is deleted and not shared. One mocked `Entry` class plays both file and directory, and its list
 * holds a single "eksport.zip", so a cleanup shows up in `mockDelete`.
 */
import { shareAsync } from "expo-sharing";
import { shareDownload } from "./shareFile";

const mockDownload = jest.fn();
const mockDelete = jest.fn();
jest.mock("expo-sharing", () => ({ shareAsync: jest.fn() }));
jest.mock("expo-file-system", () => {
  class Entry {
    exists = true;
    name = "eksport.zip";
    create = () => {};
    list = () => [new Entry()];
    delete = () => mockDelete(this.name);
    static downloadFileAsync = (...request: unknown[]) => mockDownload(...request);
  }
  return { File: Entry, Directory: Entry, Paths: { cache: "" } };
});

// The second message holds 443 and 410 within an address only, so neither may be taken for a
// status.
test.each([
  ["Unable to download a file: response has status: 410", 410],
  ["failed to connect to kavro.example:443/api/v1/me/data-exports/410/download", 0],
])("a download that fails with %j has the status %i", async (message, status) => {
  mockDownload.mockRejectedValue(new Error(message));
  await expect(shareDownload("https://kavro.example/", "eksport.zip")).rejects.toMatchObject({ status });
});

test("a file that comes when nobody waits for it any more is handed to nobody, and doesn't stay", async () => {
  const session = new AbortController();
  // The download itself succeeds here, so only the check of the signal can make it fail.
  mockDownload.mockImplementation(async () => session.abort());
  const sharing = shareDownload("https://kavro.example/", "eksport.zip", { signal: session.signal });
  await expect(sharing).rejects.toMatchObject({ status: 0 });
  expect(shareAsync).not.toHaveBeenCalled();
  expect(mockDelete).toHaveBeenLastCalledWith("eksport.zip");
});
