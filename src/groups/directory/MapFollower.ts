import { literal } from "@/shell/webPages/pageCommands";

/** Where the map's page finds a value of the app's, and the event that tells it of a change. */
const SEARCH = { global: "__kavroGrupperSearch", event: "kavro:grupper-search" };
const PUBLIC = { global: "__kavroGrupperPublic", event: "kavro:grupper-public" };

function tell({ global, event }: typeof SEARCH, value: string | boolean): string {
  return `window.${global} = ${literal(value)};
window.dispatchEvent(new CustomEvent(${literal(event)}, { detail: ${literal(value)} })); true;`;
}

/** Has the map's page follow the search text and the filter of the screen around it. */
export class MapFollower {
  #text: string | null = null;
  #publicOnly: boolean | null = null;

  /** `run` runs a script in the page, if there is one yet. */
  constructor(private readonly run: (script: string) => void) {}

  /** The map shows while `text` is searched for. The page has its first text from its address. */
  readonly search = (text: string): void => {
    const before = this.#text;
    this.#text = text;
    if (before !== null && before !== text) this.run(tell(SEARCH, text));
  };

  readonly filter = (publicOnly: boolean): void => {
    this.#publicOnly = publicOnly;
    this.run(tell(PUBLIC, publicOnly));
  };

  /** A new document knows nothing of what was told to the one before. */
  readonly loaded = (): void => {
    if (this.#text !== null) this.run(tell(SEARCH, this.#text));
    if (this.#publicOnly !== null) this.run(tell(PUBLIC, this.#publicOnly));
  };
}
