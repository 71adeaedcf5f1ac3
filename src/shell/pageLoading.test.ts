/*
 * Checks two decisions about page loads: what becomes of a navigation, judged by its address and
 * by whether it is in the top frame, and when a failed page is loaded again. A navigation is
 * answered with "load", "leaveApp" or an object whose `open` is a path.
 */
import { KAVRO_URL } from "@/session/config";
import { answerNavigation } from "./pageNavigation";
import { PageReloads } from "./PageReloads";

test.each([
  ["/hjaelp", true, "load"],
  ["/api/v1/me/data-exports/12/download?x=1", true, { open: "/indstillinger/privatliv" }],
  ["/verificer?return=/profil/4", true, { open: "/verificer?return=/profil/4" }],
  ["/verificer?web=1", true, "load"],
  ["/verificer", false, "load"],
])("the server's own %s (top frame: %s)", (path, topFrame, answer) => {
  expect(answerNavigation(KAVRO_URL + path, topFrame)).toEqual(answer);
});

test("other sites leave the app, except inside a page", () => {
  expect(answerNavigation("https://andet.example/verificer", true)).toBe("leaveApp");
  expect(answerNavigation("https://andet.example/verificer", false)).toBe("load");
  expect(answerNavigation("https://login.mitid.dk/", true)).toBe("load");
});

test("a failing page is loaded anew five times, ever later, and from the start after a success", () => {
  jest.useFakeTimers();
  const reloads = new PageReloads();
  const reload = jest.fn();
  // The nth wait is n times 1500 ms; stopping one millisecond short shows that the reload doesn't
  // come early.
  for (const wait of [1500, 3000, 4500, 6000, 7500]) {
    reload.mockClear();
    reloads.loadEnded(502, reload);
    jest.advanceTimersByTime(wait - 1);
    expect(reload).not.toHaveBeenCalled();
    jest.advanceTimersByTime(1);
    expect(reload).toHaveBeenCalledTimes(1);
  }
  reload.mockClear();
  reloads.loadEnded(0, reload);
  jest.runAllTimers();
  expect(reload).not.toHaveBeenCalled();

  // A 404 counts as a success here: the next failure waits 1500 ms again.
  reloads.loadEnded(404, reload);
  reloads.loadEnded(0, reload);
  jest.advanceTimersByTime(1500);
  expect(reload).toHaveBeenCalledTimes(1);
});
