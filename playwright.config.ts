import { defineConfig } from "@playwright/test";
import { needBrowser } from "./scripts/browser.mjs";

export default defineConfig({
  testDir: "e2e",
  globalSetup: "./scripts/exportClient.mjs",
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  reporter: process.env.CI ? "list" : "line",
  // For a machine that is busy with everything else; no journey takes that long by itself.
  timeout: 120_000,
  expect: { timeout: 20_000 },
  retries: process.env.CI ? 2 : 0,
  use: {
    viewport: { width: 390, height: 844 },
    locale: "da-DK",
    hasTouch: true,
    trace: "retain-on-failure",
    launchOptions: {
      executablePath: needBrowser(),
      args: ["--disable-background-networking", "--use-fake-device-for-media-stream"],
    },
  },
});
