import { plain, type Page } from "./layout";

/**
 * The stand-in for the identity broker, on an origin of its own. Like the real one it knows nothing of the app: its
 * pages don't start as pages of the app, and whatever they tell it must be ignored.
 */
export function brokerPage(path: string, query: URLSearchParams): Page | null {
  if (path !== "/maegler") return null;
  const state = query.get("state") ?? "";
  // A web page is returned to; the app has an address of its own.
  const back = query.get("retur") ?? "kavro://verificer";
  const answer = (label: string, fields: Record<string, string>) => {
    const address = `${back}${back.includes("?") ? "&" : "?"}${new URLSearchParams({ ...fields, state })}`;
    return `<button data-address="${plain(address)}">${label}</button>`;
  };
  return {
    status: 200,
    html: `<!doctype html>
<html lang="da">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>MitID (prøve)</title>
<style>
body { margin: 0; padding: 32px 20px; font: 16px/1.5 system-ui, sans-serif; background: #fff; color: #111; }
button { display: block; width: 100%; min-height: 48px; margin: 12px 0; border: 1px solid #0060e6; border-radius: 6px; background: #fff; color: #0060e6; font: inherit; }
button:first-of-type { background: #0060e6; color: #fff; }
</style>
<h1>Godkend hos Kavro</h1>
<p>Dette er en prøveside, der står for identitetsmægleren.</p>
${answer("Godkend", { code: "proeve" })}
${answer("Afbryd", { error: "access_denied", error_description: "user_aborted" })}
${answer("Afvis", { error: "access_denied" })}
<script>
for (const button of document.querySelectorAll("button")) {
  button.onclick = () => {
    const { address } = button.dataset;
    // A browser can't go to an address of the app's own; the window around the page is told of it.
    if (address.startsWith("kavro:")) parent.postMessage(address, "*");
    else location.href = address;
  };
}
// What a hostile page would try: to sign the user out, and to steer the app.
for (const message of [{ type: "logout" }, { type: "open", path: "/profil/3" }, { type: "close" }]) {
  parent.postMessage(JSON.stringify(message), "*");
  window.ReactNativeWebView?.postMessage(JSON.stringify(message));
}
</script>`,
  };
}
