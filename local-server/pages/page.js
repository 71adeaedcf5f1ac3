// Runs in every page of the local server, before its content, and follows the look that the app has stored.

const root = document.documentElement;
const stored = (key) => localStorage.getItem(`kavro-${key}`);
const prefersDark = matchMedia("(prefers-color-scheme: dark)").matches;
root.classList.toggle("dark", stored("theme") === "dark" || (stored("theme") !== "light" && prefersDark));
root.classList.toggle("bold-text", stored("bold-text") === "1");
root.classList.toggle("high-contrast", stored("high-contrast") === "1");
root.style.fontSize = { small: "90%", large: "115%", larger: "130%" }[stored("text-size")] ?? "";

/** What a page says to the app; without the app, nothing hears it. */
// oxlint-disable-next-line no-unused-vars -- pages call it
function tellApp(message) {
  window.ReactNativeWebView?.postMessage(JSON.stringify(message));
}
