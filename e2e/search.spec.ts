/*
 * Follows searches from the field to what they lead to and back: within a group, on the map,
 * around a chosen area and to a single post. Several checks depend on the history, since they go
 * back and expect the earlier search, map or field as it was left.
 */
import { expect, shown, test } from "./client";

test("a search within a group reaches everything once the group is taken out", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper/faelleshaven");
  await page.getByRole("button", { name: "Søg i gruppen" }).click();
  const field = page.getByRole("textbox", { name: "Søg i Fælleshaven" });
  await expect(page.getByRole("button", { name: "Fjern afgrænsningen til Fælleshaven" })).toBeVisible();

  // The answer to the first search comes after that to the second.
  server.faults.add({ path: /q=maja/, delayMs: 1500 });
  // The wait is set up before typing and awaited before the second word. Otherwise "haven" could
  // replace "maja" before the first search was ever sent, and no late answer would be tested.
  const first = page.waitForRequest(/q=maja/);
  await field.fill("maja");
  await first;
  await field.fill("haven");
  const post = page.getByRole("button", { name: /^Oliver Thomsen/ });
  await expect(post).toBeVisible();
  await expect(page.getByRole("tab", { name: "Grupper", exact: true })).toHaveCount(1);
  const group = page.getByRole("button", { name: /^Fælleshaven, Gruppe/ });
  // While the search is limited to the group, groups aren't among the results. The same locator
  // finds one after the limit is removed.
  await expect(group).toBeHidden();

  await page.getByRole("button", { name: "Fjern afgrænsningen til Fælleshaven" }).click();
  await group.click();
  // The search below knows what is searched for above it.
  await page.getByRole("button", { name: "Søg i gruppen" }).click();
  await field.fill("kompost");
  await field.press("Enter");
  await page.goBack();
  await expect(page.getByRole("button", { name: "Søg i gruppen" })).toBeVisible();
  // The second step back leaves the group for the search that was opened first. Once cleared, it
  // must list "kompost", which was searched for in the one above it.
  await page.goBack();
  await page.getByRole("button", { name: "Ryd søgning" }).click();
  await expect(page.getByRole("button", { name: "kompost", exact: true })).toBeVisible();
  await page.getByRole("button", { name: "haven", exact: true }).click();
  await expect(post).toBeVisible();
});

test("from the map to a group, and back to the same place", async ({ page, signIn }) => {
  await signIn("/udforsk");
  await page.getByRole("textbox", { name: "Søg efter grupper" }).fill("løb");
  await page.getByRole("tab", { name: "Kort" }).click();
  const map = page.frameLocator("iframe");
  const pin = map.getByRole("link", { name: "Løbefællesskabet Amager" });
  await expect(pin).toBeVisible();
  await expect(map.getByRole("link")).toHaveCount(1);
  // Marks the link in the map's own document. A map that was loaded anew on the way back would
  // have lost the mark.
  await pin.evaluate((link) => link.setAttribute("title", "the same page"));

  await pin.click();
  await expect(page.getByRole("button", { name: "Bliv medlem" })).toBeVisible();
  await page.goBack();
  await expect(map.getByTitle("the same page")).toBeVisible();

  await page.getByRole("textbox", { name: "Søg efter grupper" }).fill("bog");
  // Given a list, toHaveText also checks the number, so no other link may be left on the map.
  await expect(map.getByRole("link")).toHaveText(["Bogklubben Vesterbro"]);
  await page.getByRole("button", { name: "Filtrér grupper" }).click();
  await page.getByRole("checkbox", { name: "Kun offentlige grupper" }).click();
  // With the filter on, this word finds nothing. The grid must agree with the map and say so,
  // though the search was typed while the map was open.
  await page.getByRole("textbox", { name: "Søg efter grupper" }).fill("lav");
  await expect(map.getByRole("link")).toHaveCount(0);
  await page.getByRole("tab", { name: "Gitter" }).click();
  await expect(shown(page, "Ingen grupper fundet")).toBeVisible();
});

test("who has no area yet chooses one, and sees the groups around it", async ({ page, server, signIn }) => {
  const nowhere = { data: { origin: null, near: [], inYourArea: [] }, meta: {} };
  // Answers as if the account had no area, for as long as the fault stands.
  const chosen = server.faults.add({ path: /groups\/near/, status: 200, body: nowhere });
  await signIn("/udforsk?sort=naermest");
  await page.getByRole("button", { name: "Vælg område" }).click();
  await page.getByRole("textbox", { name: "Søg" }).fill("2200");
  // Lifted before the choice is made, or the groups asked for afterwards would still come back
  // empty.
  chosen();
  await page.getByRole("radio", { name: /2200 København N/ }).click();
  await expect(shown(page, "ca. 2,3 km")).toBeVisible();
  // Compared as a whole, so the change may carry nothing besides the area.
  expect(server.received.find(({ method }) => method === "PATCH")?.body).toEqual({
    baseLocation: "postnummer:2200",
  });
});

test("a post that no list has shown yet opens from the search", async ({ page, signIn }) => {
  await signIn("/soeg");
  await page.getByRole("textbox", { name: "Søg" }).fill("baghjul");
  await page.getByRole("button", { name: /^Maja Holm/ }).click();
  await expect(page.getByRole("textbox", { name: "Skriv en kommentar" })).toBeVisible();
});
