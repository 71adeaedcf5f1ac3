import type { FilmCommands } from "@/platform/pictures/Film";

/** Of all films within the app's pages, the one that started last. */
let current: FilmCommands | null = null;

/**
 * When a film within a page plays: only one does at a time, and none whose page is out of sight. A film that was
 * paused for that waits for its viewer, unless the page went out of sight because the film took the whole screen.
 */
export class InlinePlayback {
  #film: FilmCommands | null = null;
  #playing = false;
  #fullscreen = false;
  #resumes = false;

  constructor(private active: boolean) {}

  /** Takes the film, and null when it goes. */
  readonly hold = (film: FilmCommands | null): void => {
    if (!film && current === this.#film) current = null;
    this.#film = film;
  };

  readonly playingChanged = (playing: boolean): void => {
    this.#playing = playing;
    if (!playing) return;
    if (current !== this.#film) current?.pause();
    current = this.#film;
    this.#resumes = false;
  };

  readonly fullscreenChanged = (full: boolean): void => {
    this.#fullscreen = full;
    if (!full) return;
    if (this.#resumes) this.#film?.play();
    this.#resumes = false;
  };

  activeChanged(active: boolean): void {
    if (active === this.active) return;
    this.active = active;
    if (active) this.#resumes = false;
    else if (!this.#fullscreen) {
      if (this.#playing) this.#resumes = true;
      this.#film?.pause();
    }
  }
}
