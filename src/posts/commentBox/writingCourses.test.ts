import { setOwner } from "@/session/cache/ownedFiles";
import { queryClient } from "@/session/cache/queryClient";
import { forgetEverything } from "@/session/cache/wipe";
import { openApp, type App } from "./testing/writingApp";
import { createServer, ME, randomFrom, type Said, turns } from "./testing/commentServer";

const COURSES = Number(process.env.COURSES ?? 1500);
const STEPS = 30;

/** One comment that somebody writes, from its first letter until it is there. */
interface Thing {
  /** Its text begins with this. */
  name: string;
  /** As it stands now, wherever that is. */
  newest: Said;
  /** As it stood there at each press. */
  pressed: Said[];
}

type Action = [number, () => boolean, () => unknown];
const always = () => true;

// What is read again before a failure is told needn't wait for real time here.
queryClient.setDefaultOptions({ queries: { ...queryClient.getDefaultOptions().queries, retryDelay: 0 } });

test("nothing that somebody writes is lost, doubled or mixed up, whatever the network does", async () => {
  const faults: Record<string, number[]> = {};
  for (let seed = 1; seed <= COURSES; seed += 1) {
    const note = (fault: string) => {
      const seeds = (faults[fault] ??= []);
      if (seeds.at(-1) !== seed) seeds.push(seed);
    };
    await takeCourse(seed, note);
  }
  expect(faults).toEqual({});
});

async function takeCourse(seed: number, note: (fault: string) => void): Promise<void> {
  forgetEverything();
  setOwner(ME);
  const random = randomFrom(seed);
  const server = createServer(random);
  const things: Thing[] = [];
  /** What the form of the edited comment said when its writer was told that it is saved; null since the next press. */
  const edited: { saved: Said | null; saves: number; underWay: number } = {
    saved: null,
    saves: 0,
    underWay: 0,
  };
  /** How often the writer has chosen whether their name is told, or left what they chose. */
  let choices = 0;
  /** A course is about new comments, about new ones in a form, or about the edits of one. */
  const [isEdit, isForm] = [seed % 2 === 1, seed % 4 === 0];
  let app: App = openApp(server, isForm);
  let files = 0;

  const thingOf = ({ text }: Said) => things.find(({ name }) => text.startsWith(name));
  /** What its writer does to what stands in the field. */
  const write = (act: () => unknown) => async () => {
    await act();
    const field = app.field();
    const thing = thingOf(field);
    if (thing) thing.newest = field;
  };
  const press = (again?: number) => {
    const said = again === undefined ? app.field() : app.unsent()[again];
    if (!said) return;
    thingOf(said)?.pressed.push(said);
    void app.send(again);
  };
  const save = async () => {
    const [own, from] = [edited.saves + 1, app];
    Object.assign(edited, { saved: null, saves: own, underWay: edited.underWay + 1 });
    const saved = await from.edit.save();
    if (app !== from) return;
    edited.underWay -= 1;
    if (own === edited.saves) edited.saved = saved;
  };

  const read = async () => {
    const [before, { isAnonymous }] = [choices, app.field()];
    await app.read();
    if (before === choices && isAnonymous && !app.field().isAnonymous)
      note("an anonymous writer has a name again");
  };

  const type = () => {
    if (thingOf(app.field())) return app.change({ text: `${app.field().text}+` });
    const name = `Nr. ${things.length}.`;
    app.change({ text: name });
    things.push({ name, newest: app.field(), pressed: [] });
  };
  const toggle = () => {
    choices += 1;
    app.change({ isAnonymous: !app.field().isAnonymous });
  };
  const reopen = () => {
    choices += 1;
    app.reopen();
  };
  const restart = () => {
    choices += 1;
    const field = app.field();
    const thing = thingOf(field);
    if (thing) thing.newest = field;
    app.close();
    edited.underWay = 0;
    app = openApp(server, isForm);
  };
  const isFree = () => !app.isLocked();
  const isBegun = () => thingOf(app.field()) !== undefined && isFree();
  const isOpen = () => app.edit.form() !== null;

  /** How often, when, and what. */
  const writes: Action[] = [
    [4, isFree, write(type)],
    // From elsewhere, as when a link is shared.
    [1, always, () => app.writeOn(write(type))],
    [2, isBegun, write(() => app.attach(`fil ${(files += 1)}`))],
    [1, isFree, write(toggle)],
    [1, isBegun, write(() => app.answer(server.first))],
    [6, () => app.mayPress(), () => press()],
    [3, () => app.unsent().length > 0, () => press(0)],
    [3, always, read],
    [2, always, () => server.giveUpUploads()],
    [1, always, reopen],
    [1, always, restart],
  ];
  const edits: Action[] = [
    [4, () => !isOpen(), () => app.openEdit(server.first)],
    [3, isOpen, () => app.edit.change(`Rettet ${Math.floor(random() * 1e6)}`)],
    [2, isOpen, () => app.edit.change(server.record().text)],
    [2, isOpen, () => app.edit.change("Kl. 17")],
    [1, isOpen, () => app.edit.attach(`fil ${(files += 1)}`)],
    [1, isOpen, () => app.edit.detach()],
    [5, () => app.edit.mayPress(), save],
    [1, isOpen, () => app.edit.close()],
    // Between the reading and the writing of a save, nobody can tell.
    [1, () => edited.underWay === 0, () => server.addElsewhere(`andres ${(files += 1)}`)],
    [1, always, restart],
  ];
  for (let step = 0; step < STEPS; step += 1) {
    const possible = (isEdit ? edits : writes).filter(([, may]) => may());
    const all = possible.flatMap(([weight, , act]) => Array.from({ length: weight }, () => act));
    const act = all[Math.floor(random() * all.length)];
    void act?.();
    await turns(random() * 8);
  }

  // The network is good again, and the writer sends all that is left.
  server.network.isGood = true;
  await turns(150);
  await app.read();
  for (const thing of things) {
    const there = server.made().filter(({ text }) => text.startsWith(thing.name));
    const left = [app.field(), ...app.unsent()].filter(({ text }) => text.startsWith(thing.name));
    const isThere = (said: Said) => there.some((one) => same(one, said));
    if (!isThere(thing.newest) && !left.some((one) => same(one, thing.newest))) note("lost");
    if (left.some(isThere)) note("arrived, and still in the box");
  }
  for (let tries = 0; tries < 4; tries += 1) {
    for (let left = app.unsent().length; left > 0; left -= 1) {
      press(0);
      await turns(30);
    }
    app.retryFiles();
    await turns(30);
    if (app.mayPress()) press();
    await turns(30);
  }
  if (app.unsent().length > 0 || thingOf(app.field())) note("can't be sent");
  for (const { name, pressed } of things) {
    const there = server.made().filter(({ text }) => text.startsWith(name));
    if (there.some((one) => !pressed.some((said) => same(one, said)))) note("not as it stood at the press");
    if (there.some((one, place) => there.findIndex((other) => same(one, other)) < place)) note("doubled");
  }

  const record = server.record();
  const own = ({ files: names }: Said) => names.filter((name) => !name.startsWith("andres")).join();
  const { saved } = edited;
  if (saved && record.text !== saved.text) note("told as saved, and the text isn't");
  if (saved && own(record) !== own(saved)) note("told as saved, and the files aren't");
  if (server.elsewhere().some((name) => !record.files.includes(name))) note("another phone's file is gone");
}

function same(one: Said, other: Said): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}
