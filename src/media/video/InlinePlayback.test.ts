import { InlinePlayback } from "./InlinePlayback";

/** A film that does what it is told, and tells. */
function openFilm() {
  const film = { playing: false, play: () => set(true), pause: () => set(false) };
  const playback = new InlinePlayback(true);
  playback.hold(film);
  const set = (playing: boolean) => {
    if (film.playing === playing) return;
    film.playing = playing;
    playback.playingChanged(playing);
  };
  film.play();
  return { film, playback };
}

test("one film plays at a time", () => {
  const first = openFilm();
  const second = openFilm();
  expect([first.film.playing, second.film.playing]).toEqual([false, true]);
  // The second film goes while it is the current one, so the first finds nothing to pause.
  second.playback.hold(null);
  first.film.play();
  expect(first.film.playing).toBe(true);
});

test("a film out of sight pauses, and waits to be played again", () => {
  const { film, playback } = openFilm();
  playback.activeChanged(false);
  expect(film.playing).toBe(false);
  // Coming back into sight drops the wish to resume, so taking the whole screen afterwards starts
  // nothing.
  playback.activeChanged(true);
  playback.fullscreenChanged(true);
  expect(film.playing).toBe(false);
});

test("a film that takes the whole screen plays on, though its page goes out of sight", () => {
  const { film, playback } = openFilm();
  // The page is reported out of sight before the film reports the whole screen.
  playback.activeChanged(false);
  playback.fullscreenChanged(true);
  expect(film.playing).toBe(true);
  playback.fullscreenChanged(false);
  playback.activeChanged(true);
  playback.activeChanged(false);
  expect(film.playing).toBe(false);
});
