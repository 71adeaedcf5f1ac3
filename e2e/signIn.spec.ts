/*
 * Checks that signing in ends on the feed, both in the selected tab and in the address.
 */
import { expect, test } from "./client";

test("signs in with the login that the start prints", async ({ page, server, signIn }) => {
  await signIn();
  await expect(page.getByRole("tab", { name: "Feed" })).toHaveAttribute("aria-selected", "true");
  await expect(page).toHaveURL(`${server.clientUrl}/feed`);
});
