import "react-native-gesture-handler/jestSetup";

jest.mock(
  "react-native-safe-area-context",
  () => require("react-native-safe-area-context/jest/mock").default,
);

jest.mock("react-native-keyboard-controller", () => require("react-native-keyboard-controller/jest"));

// The build's settings, as the installed app would find them.
jest.mock("expo-constants", () => ({
  __esModule: true,
  default: { expoConfig: require("./app.config").default },
}));

jest.mock("expo-updates", () => ({ updateId: null, createdAt: null, channel: null }));

// These look for their native side as soon as they are read.
jest.mock("expo-video", () => ({}));
jest.mock("expo-audio", () => ({}));
jest.mock("expo-navigation-bar", () => ({ NavigationBar: () => null }));
