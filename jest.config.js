const shared = {
  rootDir: __dirname,
  moduleNameMapper: { "^@/(.*)$": "<rootDir>/src/$1" },
  clearMocks: true,
};

/** Rules run in plain Node with the browser side of `platform/`; components run on the Android preset. */
module.exports = {
  // For a machine that is busy with everything else; no test waits that long by itself.
  testTimeout: 60_000,
  projects: [
    {
      ...shared,
      displayName: "rules",
      testEnvironment: "node",
      setupFiles: ["<rootDir>/jest.timers.js"],
      testMatch: ["<rootDir>/{src,local-server,scripts}/**/*.test.ts"],
      moduleFileExtensions: ["web.ts", "web.tsx", "ts", "tsx", "js", "json"],
      transform: {
        "\\.[jt]sx?$": ["babel-jest", { caller: { name: "metro", bundler: "metro", platform: "web" } }],
      },
      // Published as modules that Node itself can't read.
      transformIgnorePatterns: ["/node_modules/(?!(expo|expo-constants|expo-modules-core|@noble/hashes)/)"],
    },
    {
      ...shared,
      displayName: "components",
      preset: "jest-expo/android",
      resolver: "react-native-worklets/jest/resolver.js",
      setupFiles: ["<rootDir>/jest.setup.js", "<rootDir>/jest.timers.js"],
      testMatch: ["<rootDir>/src/**/*.test.tsx"],
    },
  ],
};
