/*
 * Finds out which functions, classes and views the linked Expo modules define, by running the
 * autolinking tool and matching patterns against their Kotlin sources. Each module gets its
 * offers, read from its own file, and the shapes of all records and enums in its project.
 * `createModule` builds the functions from the offers and checks arguments against the shapes.
 */
import { execFileSync } from "node:child_process";
import { readdirSync, readFileSync } from "node:fs";
import { basename, join } from "node:path";
import type { NativeModule, Shape } from "./offers";

interface Linked {
  modules: { projects: { sourceDir: string; modules: { classifier: string }[] }[] }[];
}

const TYPE = String.raw`(\w+): ([\w.]+(?:<[^:=\n]*>)?\??)`;
/**
 * Captures indentation, kind, name and the parameters before an arrow. `AsyncFunction("get") {
 * key: String, promise: Promise ->` gives `AsyncFunction`, `get` and both parameters; without an
 * arrow there are none.
 */
const MEMBER = /^( *)(\w*Function|Class|View|Name)(?:<.*?>)?\("?(\w+)[^{\n]*(?:\{(?:([^{}"=]*?)->)?)?/gm;
const SHAPE = new RegExp(
  String.raw`\bclass (\w+)(?:\(val value: (String|Int)\) : Enumerable)?|@Field[^:]*?\sva[lr] ${TYPE}`,
  "g",
);

/** The Expo modules that the app is built with, by name, as their Android sources define them. */
export function readExpoModules(root: string): Map<string, NativeModule> {
  const tool = join(root, "node_modules/.bin/expo-modules-autolinking");
  const answer = execFileSync(tool, ["resolve", "--platform", "android", "--json"], { cwd: root });
  const linked: Linked = JSON.parse(String(answer));
  const found = new Map<string, NativeModule>();
  for (const { sourceDir, modules } of linked.modules.flatMap(({ projects }) => projects)) {
    const sources = readdirSync(sourceDir, { recursive: true, encoding: "utf8" })
      .filter((path) => /src\/main\/.*\.kt$/.test(path))
      .map((path) => ({ file: basename(path, ".kt"), text: readFileSync(join(sourceDir, path), "utf8") }));
    const all = sources.map(({ text }) => text).join("\n");
    const shapes = readShapes(all);
    // A name may be written as a constant, even one from another file of the project; `readOffers`
    // looks it up here.
    const constants = new Map(
      [...all.matchAll(/\bval (\w+)(?:: String)? = "(\w+)"/g)].map(([, name = "", text = ""]) => [
        name,
        text,
      ]),
    );
    for (const { classifier } of modules) {
      const source = sources.find(({ file }) => classifier.endsWith(`.${file}`));
      const { name, offers } = readOffers(source?.text ?? "", constants);
      found.set(name, { offers, shapes });
    }
  }
  return found;
}

/** What belongs to a class or a view stands further in than its name: the sources are formatted. */
function readOffers(source: string, constants: Map<string, string>) {
  let name = "";
  let owner = { name: "", depth: 0 };
  const offers: NativeModule["offers"] = new Map([["", new Map()]]);
  for (const [, { length: depth } = "", kind = "", written = "", taken = ""] of source.matchAll(MEMBER)) {
    // A member no deeper than its owner has left it: after a class at depth 4, one at 6 is the
    // class's and one at 4 the module's.
    if (depth <= owner.depth) owner = { name: "", depth: 0 };
    const own = constants.get(written) ?? written;
    if (kind === "Name" && owner.name === "") name = own;
    else if (kind.endsWith("Function")) {
      const takes = [...taken.matchAll(new RegExp(TYPE, "g"))].flatMap(([, , type = ""]) => type);
      // The first is the object whose function it is.
      if (owner.name !== "" && !kind.startsWith("Static")) takes.shift();
      // A `Promise` is supplied on the native side, so counting it would shift the places at which
      // arguments are checked.
      const offer = { async: kind.includes("Async"), takes: takes.filter((type) => type !== "Promise") };
      offers.get(owner.name)?.set(own, offer);
    } else {
      // A view's own name comes after it.
      owner = { name: own, depth: kind === "Name" ? owner.depth : depth };
      // A view is entered twice, first by its class and then by its own name, which gets the
      // functions after it.
      offers.set(own, new Map());
    }
  }
  return { name, offers };
}

function readShapes(sources: string): Map<string, Shape> {
  const shapes = new Map<string, Shape>();
  let record = { name: "", fields: new Map<string, string>() };
  for (const [, name, value, field, type = ""] of sources.matchAll(SHAPE)) {
    // Fields don't name their record, so they go to the last plain class before them. A class
    // without fields gets no shape.
    if (field !== undefined) shapes.set(record.name, record.fields.set(field, type));
    else if (value !== undefined && name !== undefined)
      shapes.set(name, value === "Int" ? "number" : "string");
    else record = { name: name ?? "", fields: new Map() };
  }
  return shapes;
}
