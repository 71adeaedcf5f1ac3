/*
 * Opens the full emoji list from a message, finds emoji by category and by search in two
 * languages, gives one to the message and takes it back by the button that removes it.
 */
import { expect, test } from "./client";

test("an emoji is found by its Danish or English name, given to a message, and taken back", async ({
  page,
  signIn,
}) => {
  await signIn("/beskeder");
  await page.getByText("Planteudvalget").click();
  const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });

  // Holding the press for 700 ms makes it a long press, which opens the choice of emoji.
  await page.getByText("Perfekt. Vi ses ved skuret klokken 10", { exact: true }).click({ delay: 700 });
  await button("Flere emoji").click();

  const search = page.getByRole("textbox", { name: /^Søg emoji/ });
  await button("Flag").click();
  await expect(button("🏁")).toBeInViewport();
  // The list gets shorter under the search, which scrolls it.
  await search.pressSequentially("flag");
  // Letters typed one by one would go missing if the scrolling took the focus from the field.
  await expect(search).toHaveValue("flag");
  for (const [name, emoji] of [
    ["hjerte", "❤️"],
    ["thumbs", "👎"],
    ["glad", "😻"],
  ] as const) {
    await search.fill(name);
    await expect(page.getByText(`Resultater for «${name}»`)).toBeVisible();
    await expect(button(emoji)).toBeVisible();
  }
  await button("😻").click();
  await expect(search).toBeHidden();

  await button(/^😻/).click();
  await button(/Tryk for at fjerne$/).click();
  await expect(button(/Tryk for at fjerne$/)).toBeHidden();
});
