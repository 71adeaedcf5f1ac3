const { execFileSync } = require("node:child_process");

/**
 * Bundles one development page by itself.
 *
 * @param {string} page
 * @param {string} folder
 */
exports.buildPage = (page, folder) => {
  const command = ["expo", "export", "--platform", "web", "--max-workers", "2", "--output-dir", folder];
  const env = { ...process.env, DEV_PAGE: page, CI: "1", EXPO_OFFLINE: "1", EXPO_NO_TELEMETRY: "1" };
  execFileSync("npx", command, { cwd: __dirname, env, stdio: "pipe" });
};
