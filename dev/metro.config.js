/**
 * Bundles the dev pages with Expo's default Metro setup, taking the transform options from the
 * parent folder's config and packages from the parent's node_modules.
 */
const path = require("node:path");
const { getDefaultConfig } = require("expo/metro-config");

const product = require("../metro.config");

const config = getDefaultConfig(__dirname);
config.transformer.getTransformOptions = product.transformer.getTransformOptions;

const client = path.resolve(__dirname, "..");
config.watchFolders = ["src", "assets", "node_modules"].map((folder) => path.join(client, folder));
config.resolver.nodeModulesPaths = [path.join(client, "node_modules")];

// One page by itself: a neighbour that doesn't build can't stand in its way.
const only = process.env.DEV_PAGE;
const list = path.join(__dirname, "pages.ts");
if (only)
  config.resolver.resolveRequest = (context, name, platform) => {
    // Matches page imports made by pages.ts itself: with DEV_PAGE=emoji, "./pages/events" becomes
    // an empty module, while other imports resolve as usual.
    const page = context.originModulePath === list && /^\.\/pages\/(.+)$/.exec(name)?.[1];
    return page && page !== only ? { type: "empty" } : context.resolveRequest(context, name, platform);
  };

module.exports = config;
