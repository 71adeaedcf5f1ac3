/*
 * Drives RecordWriter with two plain objects as cache and server, and with requests that stay open
 * until the test accepts or refuses them. Changes show in the cache object at once, while the
 * server object takes them only when accepted. So each test makes its changes first, then answers
 * them in order and looks at what is left.
 */
import { RecordWriter } from "./RecordWriter";

interface Settings {
  name: string;
  hidden: string[];
  unread: number;
}

/** A record in a cache, and a server that answers when the test says so. */
function openSettings() {
  const shown: Settings = { name: "Haven", hidden: [], unread: 1 };
  const server: Settings = { ...shown };
  const waiting: ((accept: boolean) => void)[] = [];
  const sent: Partial<Settings>[] = [];
  const writer = new RecordWriter<Settings, Partial<Settings>>(
    {
      // A copy, because the writer keeps it as the state to go back to: patch changes `shown` in
      // place and would change that state with it.
      read: () => ({ ...shown }),
      patch: (fields) => Object.assign(shown, fields),
      ask: async () => ({ ...server }),
      settled: () => {},
    },
    (change) =>
      new Promise((resolve, reject) => {
        sent.push(change);
        waiting.push((accept) =>
          accept ? resolve({ ...Object.assign(server, change) }) : reject(new Error()),
        );
      }),
    (change) => change,
  );
  return {
    shown,
    server,
    sent,
    update: (change: Parameters<typeof writer.update>[0]) => void writer.update(change).catch(() => {}),
    /** The requests go out one after another. */
    answer: async (...accepted: boolean[]) => {
      for (const accept of accepted) {
        // A request enters `waiting` only after the one before has ended. Without this pause,
        // shift() could find nothing and the answer would be lost silently.
        await flush();
        waiting.shift()?.(accept);
      }
      await flush();
    },
  };
}

const flush = () => new Promise(setImmediate);
const hide =
  (tab: string) =>
  ({ hidden }: Settings) => ({ hidden: [...hidden, tab] });

test.each([
  ["both refused: as it was before the first", [false, false], "Haven"],
  ["the older taken, the newest refused: the older stays", [true, false], "A"],
  ["the older refused, the newest taken", [false, true], "B"],
])("two quick changes of one field, %s", async (_case, [first = false, second = false], name) => {
  const settings = openSettings();
  settings.update({ name: "A" });
  settings.update({ name: "B" });
  expect(settings.shown.name).toBe("B");
  await settings.answer(first);
  expect(settings.shown.name).toBe("B");
  await settings.answer(second);
  expect(settings.shown.name).toBe(name);
});

test("changes of a list add up, and one that is refused takes only itself back", async () => {
  const settings = openSettings();
  ["om", "medier", "emojis"].forEach((tab) => settings.update(hide(tab)));
  expect(settings.shown.hidden).toEqual(["om", "medier", "emojis"]);
  // After "om" is accepted, ["om", "medier"] is refused, so the third change is built on the
  // confirmed ["om"] and sends ["om", "emojis"].
  await settings.answer(true, false, true);
  expect(settings.sent.at(-1)).toEqual({ hidden: ["om", "emojis"] });
  expect(settings.shown.hidden).toEqual(["om", "emojis"]);
});

test("a change of a list is built on what others have made of it since it was read", async () => {
  const settings = openSettings();
  // Only the server has "om": built on the cached empty list, the request would send ["medier"]
  // and wipe it out.
  settings.server.hidden = ["om"];
  settings.update(hide("medier"));
  await settings.answer(true);
  expect(settings.shown.hidden).toEqual(["om", "medier"]);
});

test("what a poll has brought meanwhile outlives a refusal", async () => {
  const settings = openSettings();
  settings.update({ name: "A" });
  // The refused change touched only `name`, so only that field goes back, although the remembered
  // record still has `unread` at 1.
  settings.shown.unread = 7;
  await settings.answer(false);
  expect(settings.shown).toEqual({ name: "Haven", hidden: [], unread: 7 });
});
