import { setOwner } from "@/session/cache/ownedFiles";
import { ApiError } from "./ApiError";
import { keptSend } from "./keptSend";
import { createSendOnce, type Making } from "./sendOnce";

/** A server that makes one thing for each key; `answers` are the statuses of the next sends, the rest succeed. */
function server(...answers: number[]) {
  const made = new Map<string, { text: string }>();
  const sent: string[] = [];
  const making: Making<string, { text: string }> = {
    async send(text, key) {
      sent.push(text);
      const status = answers.shift() ?? 200;
      if (status === 422) throw new ApiError(status, null);
      const thing = made.get(key) ?? { text };
      made.set(key, thing);
      if (status !== 200) throw new ApiError(status, null);
      return thing;
    },
    async find(thing) {
      if (!texts().includes(thing.text)) throw new ApiError(404, null);
      return thing;
    },
    change: async (thing, text) => Object.assign(thing, { text }),
  };
  const texts = () => Array.from(made.values(), ({ text }) => text);
  return { making, sent, texts, remove: () => made.forEach((thing) => (thing.text = "slettet")) };
}

test("after a lost answer, another press makes nothing twice, whatever was changed since", async () => {
  const { making, sent, texts } = server(0, 503);
  const sendOnce = createSendOnce<string, { text: string }>();
  await expect(sendOnce("Hej", making)).rejects.toMatchObject({ status: 0 });
  await expect(sendOnce("Hej alle", making)).rejects.toMatchObject({ status: 503 });
  await sendOnce("Hej alle sammen", making);
  expect([sent, texts()]).toEqual([["Hej", "Hej", "Hej"], ["Hej alle sammen"]]);
  // Answered, the same words are meant as new ones.
  await sendOnce("Hej alle sammen", making);
  expect(texts()).toEqual(["Hej alle sammen", "Hej alle sammen"]);
});

test("what others would read is looked for, and never goes out again as it isn't meant any more", async () => {
  const named = { text: "Hej", isAnonymous: false };
  const hidden = { text: "Hej", isAnonymous: true };
  const later = { ...hidden, text: "Hej alle" };
  const there: object[] = [];
  const lost = { send: async () => Promise.reject(new ApiError(0, null)) };
  const making = {
    send: async (sent: object) => sent,
    seek: async (sent: object) => there.find((one) => JSON.stringify(one) === JSON.stringify(sent)) ?? null,
    change: jest.fn(async (_made: object, wanted: object) => wanted),
  };
  const sendOnce = createSendOnce<object, object>();
  await sendOnce(named, lost).catch(() => {});
  const send = jest.fn(making.send);
  await sendOnce(hidden, { ...making, send });
  expect(send.mock.calls).toEqual([[hidden, expect.any(String)]]);

  // It has arrived, and then the answer to its change is lost: it may say either.
  await sendOnce(hidden, lost).catch(() => {});
  there.push(hidden);
  making.change.mockRejectedValueOnce(new ApiError(0, null));
  await sendOnce(later, making).catch(() => {});
  await sendOnce(hidden, { ...making, ...lost });
  expect(making.change).toHaveBeenLastCalledWith(hidden, hidden, { isAnonymous: true });
});

test("what was deleted or refused meanwhile is made anew", async () => {
  const deleted = server(0);
  const sendOnce = createSendOnce<string, { text: string }>();
  await sendOnce("Hej", deleted.making).catch(() => {});
  deleted.remove();
  // The key still has its first answer.
  const first = { ...deleted.making, find: async () => Promise.reject(new ApiError(404, null)) };
  await sendOnce("Hej", first);
  expect(deleted.texts()).toEqual(["slettet", "Hej"]);

  const refused = server(0, 422);
  await sendOnce("Hov", refused.making).catch(() => {});
  await sendOnce("Hej", refused.making);
  expect(refused.sent).toEqual(["Hov", "Hov", "Hej"]);
});

test("what can't be changed counts as another thing once it says something else", async () => {
  const { making, texts } = server(0);
  const { send } = making;
  const sendOnce = createSendOnce<string, { text: string }>();
  await sendOnce("gammel kode", { send }).catch(() => {});
  await sendOnce("ny kode", { send });
  expect(texts()).toEqual(["gammel kode", "ny kode"]);
});

test("what was on its way when the app was closed is known at the next start, to its user and its form alone", async () => {
  const { making, texts } = server();
  const send = (draft: string, text: string, lost = false) =>
    createSendOnce<string, { text: string }>(keptSend(draft))(
      text,
      lost ? { send: (...sent) => making.send(...sent).then(() => new Promise(() => {})) } : making,
    );
  setOwner(1);
  void send("post:have", "Hej", true);
  await new Promise(process.nextTick);
  await send("post:by", "Hej");
  await send("post:have", "Hej alle");
  expect(texts()).toEqual(["Hej alle", "Hej"]);

  void send("post:have", "Hov", true);
  await new Promise(process.nextTick);
  setOwner(2);
  await send("post:have", "Hov");
  expect(texts()).toEqual(["Hej alle", "Hej", "Hov", "Hov"]);
});
