/*
 * Checks the server's address, which addresses stay in the app, what the public app configuration
 * holds, and how recorded requests lose their query.
 */
import { getConfig } from "expo/config";
import { KAVRO_ORIGIN, KAVRO_URL, staysInApp } from "./config";
import { serverUrl } from "./serverUrl";
import { stepWithoutQuery } from "./stepWithoutQuery";

// Just one trailing slash goes, so two leave one behind. The rest is kept as text: the "ø" would
// not survive a trip through `URL`.
test.each([
  [undefined, "https://kavro.example"],
  ["http://localhost:4100/", "http://localhost:4100"],
  ["http://localhost:4100//", "http://localhost:4100/"],
  ["https://prøve.example/kavro", "https://prøve.example/kavro"],
])("the server's address from the setting %p is %s", (configured, expected) => {
  expect(serverUrl(configured, "kavro.example")).toBe(expected);
});

// The lower-case schemes pass at once; the others are judged by origin and hostname, never by
// their query. "notmitid.dk" fails because the ending looked for is ".mitid.dk", with its dot.
test.each([
  ["about:blank", true],
  ["ABOUT:blank", false],
  [`${KAVRO_ORIGIN}/grupper`, true],
  ["https://login.broker.kavro.example/authorize", true],
  ["https://broker.kavro.example/", false],
  ["https://mitid.dk/", true],
  ["https://www.mitid.dk/", true],
  ["https://notmitid.dk/", false],
  [`https://other.example/?next=${KAVRO_URL}`, false],
  ["/grupper", false],
])("the address %s stays in the app: %p", (address, stays) => {
  expect(staysInApp(address)).toBe(stays);
});

test("a setting that is left out isn't there when the app runs", () => {
  const { extra } = getConfig(process.cwd(), { isPublicConfig: true }).exp;
  expect([extra?.crashReportUrl, extra?.pushProjectId]).toEqual([undefined, undefined]);
});

test("a recorded request loses its query, everything else stays as it is", () => {
  const search = {
    type: "http",
    data: { url: "https://kavro.example/api/v1/search?q=hemmelig", method: "GET" },
  };
  expect(stepWithoutQuery(search).data).toEqual({
    url: "https://kavro.example/api/v1/search",
    method: "GET",
  });
  const plain = { data: { url: 7 } };
  // When there is no address in text form to cut, the same object comes back, not a copy.
  expect(stepWithoutQuery(plain)).toBe(plain);
});
