module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === "web");
  if (!isBrowser) return { presets: ["babel-preset-expo"] };
  // Animations run on a thread of their own on a phone, which gets their code as text. A browser has no use for that.
  const worklets = () => ({ plugins: [["react-native-worklets/plugin", { omitNativeOnlyData: true }]] });
  return { presets: [worklets, ["babel-preset-expo", { worklets: false, reanimated: false }]] };
};
