const { cpSync } = require("node:fs");
const path = require("node:path");
const tsx = require("tsx/cjs/api");

const { default: product } = tsx.require("../app.config.ts", __filename);

// Expo serves files only from inside a project, and a link would let an export write to what it points at.
cpSync(path.join(__dirname, "../public"), path.join(__dirname, "public"), { recursive: true });

/** The pages run with the product's settings, without its routes. */
module.exports = {
  ...product,
  name: "Kavro: development pages",
  slug: "kavro-dev",
  plugins: [],
  web: { bundler: "metro", output: "single", lang: "da" },
  experiments: { reactCompiler: true },
};
