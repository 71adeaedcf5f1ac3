/*
 * Runs the exported app on the fake phone from start to end, as a check that ends in an exit code.
 * `walk` signs in through `takePhone`, opens each route that `everyRoute` derives from the route
 * files, goes through `PRESSES`, and then plays longer scenes one after another on the same phone.
 * Faults gather in one set, labelled with the current `step`, and the set's size decides the exit
 * code. The route folder is read relative to the working directory, so it has to start in the
 * project's root.
 */
import { readdirSync } from "node:fs";
import { takePhone } from "./takePhone";

/** What a route's parameter is in the sample community, by the part of the path before it; 1 if it isn't here. */
const SAMPLES: Record<string, string> = {
  begivenheder: "501",
  beskeder: "11",
  gruppe: "faelleshaven",
  grupper: "faelleshaven",
  medlem: "2",
  opslag: "3000",
  profil: "2",
  tidspunkt: "quietHoursStart",
};

/** What shows only when something is pressed: sheets, menus, pictures. */
const PRESSES: [route: string, ...names: (string | RegExp)[]][] = [
  ["/beskeder/11", "Vedhæft billeder eller filer"],
  ["/beskeder/11", "Vis billede 1 af 6"],
  ["/grupper", "Ændr rækkefølgen"],
  ["/grupper/opret", /^Hurtig oprettelse/],
  ["/opslag/3000", "Handlinger for dette opslag"],
  ["/opslag/3000", "Reagér"],
  ["/profil", "Skift profilbillede", "Vælg fra biblioteket"],
];

/**
 * Turns route files into addresses that can be opened. Layouts, the catch-all `[...path]` and
 * files with a plus sign in their path are left out. A file `(tabs)/opslag/[id].tsx` loses its
 * ending and its bracketed group, and then `opslag/[id]` becomes `opslag/3000`.
 */
function everyRoute(): string[] {
  return readdirSync("src/routes", { recursive: true, encoding: "utf8" })
    .filter((file) => /^[^+]*(?<!_layout|\.\.\.path\])\.tsx$/.test(file))
    .map((file) =>
      `/${file}`
        .replace(/(?:\/index)?\.tsx$/, "")
        .replace(/\/\([^)]*\)/g, "")
        .replace(/(\w+)\/\[\w+\]/g, (_, kind) => `${kind}/${SAMPLES[kind] ?? 1}`)
        .replace("[action]", "bortvis"),
    );
}

/** Walks through the app on the fake phone, and ends this process: with 1 if anything went wrong. */
async function walk(folder = "") {
  // Holds the first line of each fault, so one that comes back at every route is printed once,
  // under the step where it first appeared.
  const faults = new Set<string>();
  let step = "At the start";
  const report = (fault: string) => {
    const [message = ""] = fault.split("\n");
    if (!faults.has(message)) console.error(`\n${step}: ${fault}`);
    faults.add(message);
  };
  try {
    const { phone } = await takePhone(folder, report);
    for (const route of everyRoute()) {
      step = route;
      await phone.open(route);
      await phone.back();
    }
    for (const [route, ...names] of PRESSES) {
      await phone.open(route);
      for (const name of names) {
        step = `${name} at ${route}`;
        await phone.press(name);
      }
      await phone.back();
    }

    step = "The way back, tapped twice";
    await phone.open("/opslag/3000");
    await phone.open("/opslag/3001");
    const waysBack = () => phone.controls().filter((name) => name === "Tilbage").length;
    // Counted before and after, since screens further back may hold such a button too. Going from
    // 2 to 1 is one step back; a difference of 2 would mean that both taps counted.
    const before = waysBack();
    for (let tap = 0; tap < 2; tap++) await phone.tap("Tilbage");
    if (before - waysBack() !== 1) report(`It leads back ${before - waysBack()} times`);
    await phone.back();

    step = "The keyboard, put away and asked for again";
    await phone.open("/opslag/3000");
    await phone.press("Kommenter");
    await phone.back();
    await phone.press("Kommenter");
    if (!phone.isKeyboardUp) report("It doesn't come back");

    step = "A message whose answer is lost";
    await phone.open("/beskeder/11");
    // The server receives the message, but the app is told that the request failed. The message
    // must show up in the conversation all the same.
    phone.lostAnswer = /\/messages$/;
    await phone.type("Skriv en besked", "Svaret går tabt");
    await phone.press("Send");
    await phone.see(/^Dig, Svaret går tabt, \d\d\.\d\d$/);

    step = "A post with pictures and a file";
    await phone.open("/grupper/faelleshaven");
    await phone.press("Lav et nyt opslag i gruppen");
    for (const source of ["Billeder og videoer", "Kamera", "Vedhæft fil"]) await phone.press(source);
    await phone.type("Skriv et opslag", "Høsten er i hus");
    await phone.press("Slå op");
    await phone.see(/Maja Holm.*Høsten er i hus.*2 billeder.*Fil/);

    step = "A question, and a failure that comes while another app is in front";
    const { dialogs } = phone;
    dialogs.areExpected = true;
    await phone.open("/opslag/3000");
    await phone.type("Skriv en kommentar", "Den skal væk");
    await phone.press("Send kommentar");
    await phone.see(/Den skal væk/);
    await phone.press("Flere handlinger");
    await phone.press("Slet");
    await phone.showApp(false);
    await phone.showApp(true);
    // Only now, since the comment had to reach the server first. The deletion confirmed on the
    // next line then fails for want of a network.
    phone.isOffline = true;
    dialogs.answer("Slet");
    // Whether it has gone is looked for before anything is told.
    await phone.pass(10_000);
    await phone.showApp(false);
    await phone.showApp(true);
    dialogs.answer("OK");
    phone.isOffline = false;
    dialogs.areExpected = false;

    step = "A picture that is taken when the system has ended the app";
    await phone.open("/beskeder/11");
    await phone.press("Vedhæft billeder eller filer");
    phone.endsBehindCamera = true;
    await phone.press("Kamera");
    // The app has to be started anew here, and the picture must have outlived that: the last press
    // of this scene needs its remove button.
    phone.start();
    await phone.pass(1000);
    await phone.open("/beskeder/11");
    await phone.press(/^Fjern billede/);

    step = "A start by a link, with a text that isn't sent";
    await phone.open("/beskeder/11");
    await phone.type("Skriv en besked", "Vi ses på søndag");
    // Starts the app over while the text is still unsent; the draft must be there again when the
    // link opens the conversation.
    phone.start("https://kavro.example/beskeder/11");
    await phone.see("Vi ses på søndag");
  } catch (failure) {
    // All scenes share one `try`, so a step that throws skips the rest of the walk, while a
    // reported fault lets it go on.
    report(String(failure));
  }
  // Nothing closes the local server, so the process is ended outright instead of waiting for it.
  process.exit(faults.size === 0 ? 0 : 1);
}

void walk(process.argv[2]);
