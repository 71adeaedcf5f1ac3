/*
 * Makes groups by the quick form and by the guided steps, and checks what the user sees against
 * the requests that reached the server. Much of it is about answers that get lost: the server has
 * made the group while the client believes it failed, and a second one must not come of that. The
 * rest covers the draft, which both ways and both tabs share and which outlives a reload, and the
 * use of the form without a mouse. The tests count through `asked`, which lists repeated requests
 * too.
 */
import type { Locator, Page } from "@playwright/test";
import type { LocalServer } from "../local-server/startLocalServer";
import { BOTH_TRIES, expect, loseAnswers, loseNetworkAt, openLink, shown, stepBack, test } from "./client";

const SCREEN = "/grupper/opret";
/**
 * A plain string has to match the whole name, so "Opret gruppe" doesn't also find a longer label;
 * `exact` has no effect on a regular expression.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const choice = (page: Page, name: RegExp) => page.getByRole("radio", { name });
const nameField = (page: Page) => page.getByRole("textbox", { name: "Gruppenavn" });
const next = (page: Page) => button(page, "Næste").click();

/** The groups that the server was asked to make, each as often as it was asked. */
const asked = ({ received }: LocalServer) =>
  received.filter(({ method, path }) => method === "POST" && path === "/groups");

/** Goes by the tab key until the element has the focus, as somebody without a mouse does. */
async function tabTo(page: Page, element: Locator) {
  // The limit turns an element that can't be reached into an error, where the focus would
  // otherwise go round until the test times out.
  for (let presses = 0; presses < 40; presses++) {
    if (await element.evaluate((it) => it === document.activeElement)) return;
    await page.keyboard.press("Tab");
  }
  throw new Error("The tab key doesn't reach it");
}

test("the quick way: a name that is missing is asked for, and a lost answer makes no second group", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper");
  await openLink(page, `https://kavro.example${SCREEN}`);
  await choice(page, /^Hurtig oprettelse/).click();
  await button(page, "Opret gruppe").click();
  await expect(nameField(page)).toBeFocused();
  await expect(shown(page, "Gruppen mangler et navn")).toBeVisible();
  await expect(button(page, "Opret gruppe")).toBeDisabled();

  // Whoever leaves it with nothing entered finds it as it was at first.
  await stepBack(page);
  await expect(nameField(page)).toBeHidden();
  await openLink(page, `https://kavro.example${SCREEN}`);
  await expect(shown(page, "Hvordan vil du starte?")).toBeVisible();
  await choice(page, /^Hurtig oprettelse/).click();
  await expect(shown(page, "Gruppen mangler et navn")).toBeHidden();
  await nameField(page).fill("Gadefesten");
  await expect(button(page, "Opret gruppe")).toBeEnabled();

  // It is there: nobody hears of a failure.
  await loseAnswers(page, "**/api/v1/groups", BOTH_TRIES);
  // The second click of the pair must not start a request of its own: the two that are counted
  // below are the first try and its repetition.
  await button(page, "Opret gruppe").dblclick();
  await expect(page).toHaveURL(/\/grupper\/gadefesten-\d+$/);
  const keys = asked(server).map(({ headers }) => headers["idempotency-key"]);
  // Both requests got through to the server, and they carry one key between them, by which it can
  // tell that the second repeats the first.
  expect(keys).toHaveLength(BOTH_TRIES);
  expect(new Set(keys).size).toBe(1);
});

test("a group that has arrived unheard stays as it was made, and its form makes another only when it is asked to", async ({
  page,
  server,
  signIn,
}) => {
  const names = () => asked(server).map(({ body }) => (body as { name: string }).name);
  await signIn(SCREEN);
  await choice(page, /^Hurtig oprettelse/).click();
  await nameField(page).fill("Fodbold U10");
  // The server makes the group, but the answer is dropped, and what the client asks after that
  // doesn't arrive. So the server counts one request, however often the client tries.
  const comeBack = await loseNetworkAt(page, /\/groups$/);
  await button(page, "Opret gruppe").click();
  // The button itself is out of a screen reader's reach while it is sent.
  await expect(page.getByRole("status").getByText("Opretter...")).toBeAttached();
  const told = page.getByRole("alertdialog");
  await expect(told).toContainText("Kunne ikke oprette gruppen. Prøv igen.");
  await told.getByRole("button").click();
  // Closing the message gives the focus back to the button that led to it, so somebody at a
  // keyboard can go on from there.
  await expect(button(page, "Opret gruppe")).toBeFocused();

  comeBack();
  // The form now differs from what was sent. Sending it blindly would make a second group, so the
  // client first has to find out what became of "Fodbold U10".
  await nameField(page).fill("Fodbold U12");
  await button(page, "Opret gruppe").click();
  await expect(told).toContainText("Det første er nået frem");
  await told.getByRole("button", { name: "Se det første" }).click();
  await expect(page.getByRole("heading", { name: "Fodbold U10" }).last()).toBeVisible();
  await stepBack(page);
  await expect(nameField(page)).toHaveValue("Fodbold U12");
  // The press above led to the message alone: "Fodbold U12" stays in the form and hasn't been
  // sent.
  expect(names()).toEqual(["Fodbold U10"]);
  // Now that the user knows of the first group, the same button is a clear wish for another.
  await button(page, "Opret gruppe").click();
  await expect(page).toHaveURL(/\/grupper\/fodbold-u12-\d+$/);
  const changed = server.received.filter(
    ({ method, path }) => ["PATCH", "DELETE"].includes(method) && path.startsWith("/groups"),
  );
  // Nothing was changed or deleted either: "Fodbold U10" wasn't renamed to fit the new name, nor
  // removed to make room.
  expect([names(), changed]).toEqual([["Fodbold U10", "Fodbold U12"], []]);
});

test("a group that has arrived while the app was closed doesn't stand there as a draft", async ({
  page,
  server,
  signIn,
}) => {
  await signIn(SCREEN);
  await choice(page, /^Hurtig oprettelse/).click();
  await nameField(page).fill("Gadefesten");
  const comeBack = await loseNetworkAt(page, /\/groups$/);
  await button(page, "Opret gruppe").click();
  await expect(page.getByRole("alertdialog")).toBeVisible();
  // The network has to be back before the reload, as the client asks the server about the unheard
  // request when it starts again.
  comeBack();
  await page.reload();
  await expect(shown(page, "Det, du sendte før, nåede frem.")).toBeVisible();
  // The form begins anew, with no way chosen, because its draft has become a group.
  await expect(choice(page, /^Hurtig oprettelse/)).not.toBeChecked();
  expect(asked(server)).toHaveLength(1);
});

test("a group that is being made takes no touch and no key, and is gone from the other tab afterwards", async ({
  page,
  server,
  signIn,
}) => {
  // Opens the form inside the feed tab. The link further down opens it in the groups tab as well,
  // so two copies of it stand on one draft.
  await signIn("/(tabs)/(feed)/grupper/opret");
  await choice(page, /^Hurtig oprettelse/).click();
  await nameField(page).fill("Gadefesten");
  await page.getByRole("tab", { name: "Grupper" }).click();
  await openLink(page, `https://kavro.example${SCREEN}`);
  await expect(nameField(page)).toHaveValue("Gadefesten");
  await choice(page, /^Offentlig/).click();
  // Both tabs may have the switch in the document, and the last one belongs to the form opened
  // last.
  const approval = page.locator("[role=switch][aria-label='Kræver godkendelse']").last();

  // `answer` is set when the promise is made, and the route below holds the request until it is
  // called. That keeps the form in its sending state for as long as the checks take.
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => (answer = resolve));
  await page.route("**/api/v1/groups", async (route) => {
    if (route.request().method() === "POST") await isAnswered;
    await route.fallback();
  });
  await button(page, "Opret gruppe").press("Enter");
  await expect(shown(page, "Opretter...").last()).toBeVisible();
  // `force` is needed since the form takes no touch now, and Playwright would wait for it to do
  // so.
  await approval.click({ force: true });
  // Going backwards from the button would lead into the form's switches if the keyboard could
  // still reach them.
  for (let controls = 0; controls < 20; controls++) {
    await page.keyboard.press("Shift+Tab");
    const isInForm = await page.evaluate(() => document.activeElement?.closest("[role=switch]") !== null);
    expect(isInForm).toBe(false);
  }
  await expect(approval).not.toBeChecked();
  // Its page knows it from that answer.
  await page.route(/\/api\/v1\/groups\/gadefesten-\d+$/, () => {});
  // The route above leaves requests for the new group hanging, so the heading can only come from
  // what the creation itself is answered with.
  answer();
  await expect(page).toHaveURL(/\/grupper\/gadefesten-\d+$/);
  await expect(page.getByRole("heading", { name: "Gadefesten" }).last()).toBeVisible();

  await page.getByRole("tab", { name: "Feed" }).click();
  // The feed tab's copy is back at its first question. Had it kept the draft, the same group could
  // be sent from there again.
  await expect(shown(page, "Hvordan vil du starte?")).toBeVisible();
  expect(asked(server)).toHaveLength(1);
});

test("the whole guided way by keyboard alone", async ({ page, server, signIn }) => {
  await signIn(SCREEN);
  // Going there by `tabTo` first proves that the element can be reached; pressing on the locator
  // would focus it directly.
  const press = async (element: Locator, key = "Enter") => {
    await tabTo(page, element);
    await page.keyboard.press(key);
  };
  const type = async (name: string, text: string) => {
    await tabTo(page, page.getByRole("textbox", { name }));
    await page.keyboard.type(text);
  };
  // A new step has to put the focus on its heading, so that a screen reader reads the question and
  // the next Tab goes on from there.
  const question = (text: string) => expect(page.getByRole("heading", { name: text })).toBeFocused();

  await press(choice(page, /^Trin for trin/), " ");
  await question("Hvad beskriver bedst den gruppe, du vil oprette?");
  await press(choice(page, /^En forening/), " ");
  await press(button(page, "Næste"));
  await question("Hvad skal gruppen hedde?");
  await type("Gruppenavn", "Solgruppen");
  await press(button(page, "Næste"));
  // This step and the next are passed with what was proposed for an association. That is where the
  // private level and the "Bestyrelsen" subgroup in the expected body come from.
  await press(button(page, "Næste"));
  await press(button(page, "Næste"));
  await question("Hvad skal gruppen have ud over opslag?");
  await press(page.getByRole("checkbox", { name: /^Gruppechat/ }), " ");
  await press(button(page, "Næste"));
  await press(button(page, "Tilføj regel"));
  await expect(page.getByRole("textbox", { name: "Regel 1" })).toBeFocused();
  await page.keyboard.type("Tal pænt");
  await press(button(page, "Næste"));
  await question("Klar til at oprette gruppen?");
  await press(button(page, "Opret gruppe"));
  await expect(shown(page, "Solgruppen er oprettet")).toBeFocused();
  await press(page.getByRole("link", { name: "administrationen" }));
  await expect(page).toHaveURL(/\/grupper\/solgruppen-\d+\/admin$/);

  // One request with all answers in it: the group isn't made first and filled in afterwards.
  expect(asked(server).map(({ body }) => body)).toEqual([
    expect.objectContaining({
      name: "Solgruppen",
      privacyLevel: "private_group",
      chat: true,
      hiddenTabs: ["medier"],
      rules: [{ title: "Tal pænt", body: null }],
      subGroups: [{ name: "Bestyrelsen", privacyLevel: "private_group", audience: "members_only" }],
    }),
  ]);
});

test("proposals are taken and refused, both ways share the answers, and nothing is left by accident", async ({
  page,
  server,
  signIn,
}) => {
  const refusal = "Nålen skal ligge i Danmark.";
  const error = { code: "pinOutsideDenmark", message: refusal, fields: null };
  // Only the first creation is refused, with the error that the quick way has to show below.
  server.faults.add({ method: "POST", path: /\/groups$/, status: 422, times: 1, body: { error } });
  await signIn(SCREEN);
  await choice(page, /^Trin for trin/).click();
  await choice(page, /^Et lokalfællesskab/).click();
  await next(page);
  // Leaves the name empty: the guided way lets it wait, and it is filled in later in the quick
  // form.
  await next(page);
  await expect(shown(page, "Sat op efter forslaget: Offentlig, med godkendelse")).toBeVisible();
  await choice(page, /^Skjult/).click();
  // The answer that was changed to hidden goes back to the proposed one. After that "Privat" is
  // chosen, a value that differs from the proposal and can be recognised in the other way.
  await button(page, "Brug forslaget").click();
  await expect(choice(page, /^Offentlig/)).toBeChecked();
  await choice(page, /^Privat/).click();

  // The quick way has the same answers, and brings what it hides into view when the server minds it.
  await choice(page, /^Hurtig oprettelse/).click();
  await expect(choice(page, /^Privat/)).toBeChecked();
  await nameField(page).fill("Møllekvarteret");
  await button(page, "Opret gruppe").click();
  const dialog = page.getByRole("alertdialog");
  await expect(dialog).toContainText(refusal);
  await dialog.getByRole("button").click();
  // The refusal stays in the form after its dialog is closed.
  await expect(page.getByRole("alert").getByText(refusal)).toBeVisible();

  await choice(page, /^Trin for trin/).click();
  const question = page.getByRole("heading", { name: "Hvem skal kunne finde og læse gruppen?" });
  await expect(question).toBeVisible();
  // The draft is stored with some delay, so a reload right away could come before it.
  await expect.poll(() => page.evaluate(() => JSON.stringify(localStorage))).toContain("Møllekvarteret");
  await page.reload();
  await expect(question).toBeVisible();
  await expect(choice(page, /^Privat/)).toBeChecked();
  // From the third question back over the name and the kind of group to the start. Escape goes one
  // step at a time and loses nothing.
  for (let step = 3; step > 0; step--) await page.keyboard.press("Escape");
  await expect(shown(page, "Hvordan vil du starte?")).toBeVisible();
  // At the start there is no step left to go back to, so Escape would leave the form, and a draft
  // with answers asks first.
  await page.keyboard.press("Escape");
  await dialog.getByRole("button", { name: "Fortsæt med at redigere" }).click();
  await choice(page, /^Hurtig oprettelse/).click();
  await expect(nameField(page)).toHaveValue("Møllekvarteret");
  await button(page, "Ryd alt").click();
  await dialog.getByRole("button", { name: "Ryd og start forfra" }).click();
  await choice(page, /^Hurtig oprettelse/).click();
  await expect(nameField(page)).toHaveValue("");
  // Clearing has to reach the stored draft too, or the name would return with the next reload.
  await expect.poll(() => page.evaluate(() => JSON.stringify(localStorage))).not.toContain("Møllekvarteret");
});
