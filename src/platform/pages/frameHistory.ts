import type { NavigatedWindow, NavigateEvent } from "./browserNavigation";

interface Entry {
  address: string;
  state: unknown;
  /** The document that the entry belongs to, while it is there. */
  document: Document | null;
}

/**
 * The history of one frame. A browser has one history for the whole window, in which the steps of a page and those
 * of the client around it can't be told apart; a phone's web view keeps its own. So here every step of the page
 * takes the place of the last one in the browser's history, and what it replaced is remembered.
 */
export class FrameHistory {
  #entries: Entry[];
  #index = 0;
  /** The next navigation is one that was decided here. */
  #deciding = false;

  constructor(
    address: string,
    private readonly frame: HTMLIFrameElement,
    /** Whether the page may go to another document. */
    private readonly mayLoad: (address: string) => boolean,
    private readonly onChange: (canGoBack: boolean) => void,
  ) {
    this.#entries = [{ address, state: null, document: null }];
  }

  /** The address that shows, or that is on its way. */
  get address(): string {
    return this.#entries[this.#index]?.address ?? "";
  }

  /**
   * Follows a new document of the page. To be called before the document's own scripts run.
   *
   * Returns false for a document that the page didn't ask for: when the client goes back in the window's history,
   * the browser puts every frame back as well. Then the right document is loaded in its place.
   */
  follow(page: NavigatedWindow): boolean {
    const [load] = page.performance.getEntriesByType("navigation");
    if (load && "type" in load && load.type === "back_forward") {
      this.#show(this.address);
      return false;
    }
    this.#entries[this.#index] = { address: page.location.href, state: null, document: page.document };
    page.navigation?.addEventListener("navigate", (event) => this.#asked(event));

    const replaceState = page.history.replaceState.bind(page.history);
    page.addEventListener("popstate", (event) => {
      // The steps of the page itself are told below; this one is the browser's, as above.
      if (!event.isTrusted) return;
      event.stopImmediatePropagation();
      replaceState(this.#entries[this.#index]?.state, "", this.address);
    });
    page.history.pushState = (state: unknown, _unused: string, address?: string | URL | null) => {
      replaceState(state, "", address);
      this.#add({ address: page.location.href, state, document: page.document });
    };
    page.history.replaceState = (state: unknown, _unused: string, address?: string | URL | null) => {
      replaceState(state, "", address);
      this.#entries[this.#index] = { address: page.location.href, state, document: page.document };
    };
    page.history.go = (steps = 0) => this.go(steps);
    page.history.back = () => this.go(-1);
    page.history.forward = () => this.go(1);
    this.onChange(this.#index > 0);
    return true;
  }

  readonly go = (steps: number): void => {
    if (steps === 0) {
      this.reload();
      return;
    }
    const entry = this.#entries[this.#index + steps];
    if (!entry) return;
    this.#index += steps;
    const page = this.frame.contentWindow;
    if (page && entry.document && entry.document === this.frame.contentDocument) {
      History.prototype.replaceState.call(page.history, entry.state, "", entry.address);
      setTimeout(() => page.dispatchEvent(new PopStateEvent("popstate", { state: entry.state })));
    } else {
      this.#show(entry.address);
    }
    this.onChange(this.#index > 0);
  };

  reload(): void {
    if (this.frame.contentDocument) this.frame.contentWindow?.location.reload();
    else this.#show(this.address);
  }

  #add(entry: Entry): void {
    this.#entries = [...this.#entries.slice(0, this.#index + 1), entry];
    this.#index += 1;
    this.onChange(true);
  }

  #show(address: string): void {
    this.#deciding = true;
    this.frame.contentWindow?.location.replace(address);
    this.#deciding = false;
  }

  #asked(event: NavigateEvent): void {
    const { destination, navigationType, formData, downloadRequest } = event;
    if (this.#deciding || navigationType === "reload" || navigationType === "traverse") return;
    if (downloadRequest !== null) return;
    // As on the phone, nobody is asked about a form that is posted.
    if (!destination.sameDocument && !formData && !this.mayLoad(destination.url)) {
      event.preventDefault();
    } else if (navigationType === "push") {
      this.#add({ address: destination.url, state: null, document: null });
      if (formData) return;
      event.preventDefault();
      this.#show(destination.url);
    }
  }
}
