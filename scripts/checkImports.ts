import { existsSync, readdirSync, readFileSync } from "node:fs";
import { dirname, join, relative, resolve } from "node:path";

/**
 * The floors of the house, from the top: a module imports from its own floor and from those below it. A leaf (a
 * module whose own imports are types and other leaves) may be imported from anywhere. The sample data in `demo` stands
 * beside the house, and imports leaves alone.
 */
const FLOORS = [
  ["routes"],
  ["start"],
  [
    "posts",
    "groups",
    "messages",
    "events",
    "notifications",
    "profile",
    "account",
    "admin",
    "createGroup",
    "search",
  ],
  ["compose", "media", "emoji", "richText"],
  ["shell"],
  ["ui"],
  ["session"],
  ["platform"],
];

/** Beside the house. */
const APART = ["demo"];

const src = resolve(import.meta.dirname, "../src");

interface Module {
  file: string;
  imports: { target: string | null; typeOnly: boolean; name: string }[];
}

function read(file: string): Module {
  const text = readFileSync(file, "utf8");
  const found = text.matchAll(
    /^(?:import|export)\s+(type\s+)?(?:[^"';]*?\sfrom\s+)?"([^"]+)"|import\("([^"]+)"\)/gm,
  );
  const imports = [...found].map(([, type, name = "", later = ""]) => {
    const named = name || later;
    return { name: named, typeOnly: type !== undefined, target: locate(named, file) };
  });
  return { file, imports };
}

/** The file behind an import; null for a package. */
function locate(name: string, from: string): string | null {
  const base = name.startsWith("@/")
    ? join(src, name.slice(2))
    : name.startsWith(".")
      ? join(dirname(from), name)
      : null;
  if (base === null) return null;
  return [`${base}.ts`, `${base}.tsx`, base].find((path) => existsSync(path)) ?? null;
}

const modules = new Map(
  readdirSync(src, { recursive: true, encoding: "utf8" })
    .filter((name) => /\.tsx?$/.test(name) && !/\.test\.tsx?$/.test(name))
    .map((name) => [join(src, name), read(join(src, name))]),
);

const leaves = new Map<string, boolean>();
function isLeaf(file: string): boolean {
  const known = leaves.get(file);
  if (known !== undefined) return known;
  leaves.set(file, false);
  const imports = modules.get(file)?.imports ?? [];
  const leaf = imports.every(({ typeOnly, target }) => typeOnly || (target !== null && isLeaf(target)));
  leaves.set(file, leaf);
  return leaf;
}

function folderOf(file: string): string {
  return relative(src, file).split(/[/\\]/)[0] ?? "";
}

function floorOf(file: string): number {
  return FLOORS.findIndex((floor) => floor.includes(folderOf(file)));
}

const known = [...FLOORS.flat(), ...APART];
const folders = new Set([...modules.keys()].map(folderOf));
const faults = [...folders]
  .filter((folder) => !known.includes(folder))
  .map((folder) => `src/${folder} stands on no floor: enter it in this script`);
for (const { file, imports } of modules.values()) {
  const floor = floorOf(file);
  for (const { name, target, typeOnly } of imports) {
    if (target === null || typeOnly || isLeaf(target)) continue;
    const apart = APART.includes(folderOf(file));
    if (apart ? floorOf(target) >= 0 : floorOf(target) < floor) {
      faults.push(`src/${relative(src, file)} imports upwards: ${name}`);
    }
  }
}

if (faults.length > 0) {
  console.error(faults.join("\n"));
  process.exit(1);
}
