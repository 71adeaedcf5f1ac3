import { ApiError } from "./ApiError";
import { createSendOnce } from "./sendOnce";

test("only a content whose answer was lost goes out again with its key", async () => {
  let made = 0;
  let status = 200;
  const sendOnce = createSendOnce<void>({ keyOf: () => `key ${++made}`, answered: () => {} });
  const sent: string[] = [];
  const send = async (text: string, answer: number) => {
    status = answer;
    await sendOnce({ text }, async (key) => {
      sent.push(`${text}: ${key}`);
      if (status !== 200) throw new ApiError(status, null);
    }).catch(() => {});
  };

  await send("Hej", 0);
  await send("Hej", 200);
  await send("Hej", 200);
  await send("Hej", 422);
  await send("Hej", 503);
  await send("Hej du", 200);
  expect(sent).toEqual([
    "Hej: key 1",
    "Hej: key 1",
    "Hej: key 2",
    "Hej: key 3",
    "Hej: key 4",
    "Hej du: key 5",
  ]);
});
