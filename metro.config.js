const { getDefaultConfig } = require("expo/metro-config");

const config = getDefaultConfig(__dirname);

// A module runs when it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// Expo's own `fetch` takes an answer that breaks off half-way for a whole one on Android. React Native's fails.
process.env.EXPO_PUBLIC_USE_RN_FETCH = "1";

// The build's settings are compiled into the code, so a build with other settings can't use the same cache.
const settings = Object.entries(process.env).filter(([name]) => /^EXPO_PUBLIC_|^KAVRO_/.test(name));
config.cacheVersion = JSON.stringify(settings.toSorted());

module.exports = config;
