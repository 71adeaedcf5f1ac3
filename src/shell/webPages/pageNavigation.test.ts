import { KAVRO_URL } from "@/session/config";
import { answerNavigation } from "./pageNavigation";

test.each([
  ["/hjaelp", true, "load"],
  ["/api/v1/me/data-exports/12/download?x=1", true, { open: "/indstillinger/privatliv" }],
  ["/verificer?return=/profil/4", true, { open: "/verificer?return=/profil/4" }],
  ["/verificer?web=1", true, "load"],
  ["/verificer", false, "load"],
  ["/media/uploads/../uploads/side.html", true, "leaveApp"],
])("the server's own %s (top frame: %s)", (path, topFrame, answer) => {
  expect(answerNavigation(KAVRO_URL + path, topFrame)).toEqual(answer);
});

test("other sites leave the app, except inside a page", () => {
  expect(answerNavigation("https://andet.example/verificer", true)).toBe("leaveApp");
  expect(answerNavigation("https://andet.example/verificer", false)).toBe("load");
  expect(answerNavigation("https://login.mitid.dk/", true)).toBe("load");
});
