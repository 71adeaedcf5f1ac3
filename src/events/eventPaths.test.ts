import { eventSharePath, locationHref, routeHref } from "./eventPaths";

test("an event with a sign-up page is shared by it until it is over", () => {
  const [start, end] = ["2026-06-05T17:00:00Z", "2026-06-05T20:00:00Z"];
  const share = (endsAt: string | null, at: string, openSignup = true) =>
    eventSharePath({ id: 7, openSignup, startsAt: start, endsAt }, Date.parse(at));
  const signup = "/begivenheder/7/tilmeld";
  const page = "/begivenheder/7";
  expect([
    share(end, "2026-06-05T19:59:59Z"),
    share(end, end),
    share(null, start),
    share(end, start, false),
  ]).toEqual([signup, page, page, page]);
  expect(eventSharePath({ id: 7, openSignup: true, startsAt: "snart", endsAt: null })).toBe(signup);
});

test.each([
  ["kavro.example/sted", "https://kavro.example/sted"],
  [" HTTP://Kavro.Example ", "http://kavro.example/"],
  ["kavro.example:8080/kort", "https://kavro.example:8080/kort"],
  ["mailto:anna@kavro.example", null],
  ["ftp://kavro.example", null],
  ["javascript:alert(1)", null],
  ["https://anna:kode@kavro.example", null],
  ["anna@kavro.example", null],
  ["https://", null],
  ["  ", null],
  [undefined, null],
])("the link %j leads to %j", (typed, expected) => expect(locationHref(typed)).toBe(expected));

test("directions keep every digit of the place", () => {
  expect(new URL(routeHref({ lat: -55.123456789, lng: 0.5 })).searchParams.get("destination")).toBe(
    "-55.123456789,0.5",
  );
});
