// The build's settings, as the installed app would find them.
jest.mock("expo-constants", () => ({
  __esModule: true,
  default: { expoConfig: require("./app.config").default },
}));
