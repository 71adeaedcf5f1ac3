import { readdirSync, readFileSync } from "node:fs";
import { SourceMap } from "node:module";
import { join } from "node:path";

/** The app's code in one file, as `expo export` writes it with a source map, not minified and not as bytecode. */
export class Bundle {
  readonly file: string;
  readonly code: string;
  #map: SourceMap | null = null;

  constructor(folder: string) {
    const files = readdirSync(folder, { recursive: true, encoding: "utf8" });
    this.file = join(folder, files.find((name) => /android\/.*\.js$/.test(name)) ?? "");
    this.code = readFileSync(this.file, "utf8");
  }

  /** The number by which the bundle knows the module with this piece of code. */
  moduleWith(piece: string): number {
    return Number(/^},(\d+),/m.exec(this.code.slice(this.code.indexOf(piece)))?.[1]);
  }

  /** Names places in the sources where a text names places in the bundle. */
  withSources(text: string): string {
    return text.replace(/[^\s(]*\bandroid\b[^\s)]*:(\d+):(\d+)/g, (_, line, column) =>
      this.#source(+line, +column),
    );
  }

  sourceAt(index: number): string {
    const before = this.code.slice(0, index).split("\n");
    return this.#source(before.length, (before.at(-1)?.length ?? 0) + 1);
  }

  #source(line: number, column: number): string {
    this.#map ??= new SourceMap(JSON.parse(readFileSync(`${this.file}.map`, "utf8")));
    const entry = this.#map.findEntry(line - 1, column - 1);
    return "originalSource" in entry ? `${entry.originalSource.slice(1)}:${entry.originalLine + 1}` : "?";
  }
}
