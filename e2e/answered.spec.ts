/*
 * Answers the first post in a thread, waits until that is sent, and then takes up the comment
 * field below, which has to bring the last comment fully into view and leave the answer buttons in
 * place.
 */
import { expect, test } from "./client";

test("who writes on after an answer between others sees the thread's end, and can answer again", async ({
  page,
  signIn,
}) => {
  await signIn("/opslag/3000");
  const answers = page.getByRole("button", { name: /^Svar/ });
  await answers.first().click();
  await page.getByRole("textbox", { name: "Skriv et svar" }).fill("Det gør jeg");
  await page.getByRole("button", { name: "Send svar" }).click();
  await expect(page.getByText("Sender…")).toBeHidden();
  await expect(answers).toHaveCount(5);
  const field = page.getByRole("textbox", { name: "Skriv en kommentar" });
  // A click on a field that already has the focus would bring no new focus event.
  await field.blur();
  await field.click();
  await expect(page.getByText("Most på søndag! Jeg tager flasker og krus med.")).toBeInViewport({ ratio: 1 });
  await expect(answers).toHaveCount(5);
});
