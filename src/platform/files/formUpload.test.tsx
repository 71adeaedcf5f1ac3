/*
 * Looks at the form parts that `uploadForm` hands to a mocked `sendXhr`, so nothing goes over the
 * network.
 */
import { uploadForm } from "./formUpload";
import { sendXhr } from "./xhr";

jest.mock("./xhr", () => ({ sendXhr: jest.fn() }));

// The quotes become %22 and the line break %0A, while the spaces, "ø" and "%" stay as they are.
it.each([
  ["Referat møde.pdf", "Referat møde.pdf"],
  ['50% "rabat"\n.pdf', "50% %22rabat%22%0A.pdf"],
])("sends the file %j as %j, also without a type", async (name, sentName) => {
  const file = { uri: "file:///cache/1", name, type: "" };
  await uploadForm({ url: "https://kavro.example/uploads", headers: {}, file, fields: { scope: "{}" } });

  const form = jest.mocked(sendXhr).mock.lastCall?.[0].body;
  // The parts are had by calling the `getParts` that `uploadForm` puts on the form.
  const parts: unknown = form instanceof FormData && "getParts" in form ? form.getParts : null;
  expect(typeof parts === "function" && parts()).toEqual([
    {
      uri: file.uri,
      headers: {
        "content-disposition": `form-data; name="file"; filename="${sentName}"`,
        "content-type": "application/octet-stream",
      },
    },
    { string: "{}", headers: { "content-disposition": 'form-data; name="scope"' } },
  ]);
});
