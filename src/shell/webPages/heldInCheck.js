const { readdirSync, readFileSync } = require("node:fs");
const { dirname, join } = require("node:path");

/** Every file in which the web view answers its pages. */
function webViewCode() {
  const sources = join(dirname(require.resolve("react-native-webview/package.json")), "android/src");
  return readdirSync(sources, { recursive: true })
    .filter((name) => /\.(?:java|kt)$/.test(name))
    .map((name) => readFileSync(join(sources, name), "utf8"))
    .join("\n")
    .replaceAll(/^\s*\/\/.*\n/gm, "");
}

/**
 * Config plugin that lets no client be built with the web view as it comes, which an install without scripts, or with a
 * patch that doesn't fit, leaves there. By `patches/`, a page gets neither the camera nor the microphone, which the app
 * itself may use, and waits longer for the app's word on where it may go. That the app lacks the permission
 * MODIFY_AUDIO_SETTINGS keeps the microphone from pages as well.
 */
module.exports = (config) => {
  const code = webViewCode();
  const answers = [...code.matchAll(/onPermissionRequest\([^)]*\)\s*\{([^}]*)\}/g)].map(([, answer]) =>
    answer.trim(),
  );
  const faults = [
    answers.join() !== "request.deny();" && "lets pages film and record",
    !code.includes("URL_LOADING_TIMEOUT = 1500;") && "lets pages go anywhere while the app is busy",
  ].filter(Boolean);
  if (faults.length === 0) return config;
  throw new Error(
    `The web view ${faults.join(", and ")}: run \`npx patch-package\`, and see that all patches fit.`,
  );
};
