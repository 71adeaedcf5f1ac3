import { shareDownload } from "./shareFile";

const mockDownload = jest.fn();
jest.mock("expo-sharing", () => ({ shareAsync: jest.fn() }));
jest.mock("expo-file-system", () => {
  class Entry {
    create = () => {};
    static downloadFileAsync = (...request: unknown[]) => mockDownload(...request);
  }
  return { File: Entry, Directory: Entry, Paths: { cache: "" } };
});

test.each([
  ["Unable to download a file: response has status: 410", 410],
  ["failed to connect to kavro.example:443/api/v1/me/data-exports/410/download", 0],
])("a download that fails with %j has the status %i", async (message, status) => {
  mockDownload.mockRejectedValue(new Error(message));
  await expect(shareDownload("https://kavro.example/", "eksport.zip")).rejects.toMatchObject({ status });
});
