import type { ExpoConfig } from "expo/config";

/** Every setting that a build takes is an environment variable read here; the README lists them. */
const env = process.env;
const webHost = env.KAVRO_WEB_HOST ?? "kavro.example";

const config: ExpoConfig = {
  name: "Kavro",
  slug: "kavro",
  version: "1.0.0",
  scheme: "kavro",
  orientation: "portrait",
  userInterfaceStyle: "automatic",
  icon: "./assets/icon.png",
  android: {
    package: "example.kavro.app",
    versionCode: 1,
    adaptiveIcon: { foregroundImage: "./assets/icon-foreground.png", backgroundColor: "#4f46e5" },
    googleServicesFile: env.KAVRO_GOOGLE_SERVICES_FILE,
    permissions: [
      "android.permission.POST_NOTIFICATIONS",
      "android.permission.VIBRATE",
      // For a picture taken right now.
      "android.permission.CAMERA",
      // For feedback that is spoken.
      "android.permission.RECORD_AUDIO",
    ],
    // Packages ask for these; nothing in the app uses them: the phone's own picker hands over pictures and files, and
    // its own calendar screen takes an event. The permission to write files isn't here: up to Android 9 the server's
    // pages can't save a download without it. Without the one for audio settings no page in a web view can record,
    // while the app itself still can.
    blockedPermissions: [
      "android.permission.SYSTEM_ALERT_WINDOW",
      "android.permission.READ_EXTERNAL_STORAGE",
      "android.permission.MODIFY_AUDIO_SETTINGS",
    ],
    intentFilters: [
      {
        action: "VIEW",
        autoVerify: true,
        data: [{ scheme: "https", host: webHost }],
        category: ["BROWSABLE", "DEFAULT"],
      },
    ],
  },
  web: { bundler: "metro", output: "single", name: "Kavro", lang: "da", favicon: "./assets/icon.png" },
  plugins: [
    // The router's list of all routes is a page for developers, and can't be drawn in a release.
    ["expo-router", { root: "./src/routes", asyncRoutes: false, sitemap: false }],
    [
      "expo-splash-screen",
      {
        image: "./assets/splash.png",
        imageWidth: 96,
        backgroundColor: "#ffffff",
        dark: { image: "./assets/splash.png", backgroundColor: "#030712" },
      },
    ],
    "./src/ui/embedFonts",
    "./src/start/linksOnce",
    "./src/start/leftToRight",
    "./src/shell/webPages/heldInCheck",
    // Otherwise Android lays a veil of its own behind the buttons.
    ["expo-navigation-bar", { enforceContrast: false }],
    "expo-secure-store",
    "expo-web-browser",
    // Android shows only the icon's outline: the app's own would be a full square.
    [
      "expo-notifications",
      { icon: "./assets/notification.png", color: "#4f46e5", defaultChannel: "default" },
    ],
  ],
  experiments: {
    typedRoutes: true,
    reactCompiler: true,
    // The browser client lives under a path of the server, beside the server's own pages.
    baseUrl: env.KAVRO_BASE_PATH,
  },
  extra: {
    kavroUrl: env.KAVRO_URL,
    webHost,
    siteUrl: env.KAVRO_SITE_URL ?? `https://om.${webHost}`,
    brokerDomains: (env.KAVRO_BROKER_DOMAINS ?? "broker.kavro.example,broker-old.kavro.example").split(","),
    identityDomain: env.KAVRO_IDENTITY_DOMAIN ?? "mitid.dk",
    // Left out and not `null`, which a build would write as `{}`.
    crashReportUrl: env.KAVRO_CRASH_REPORT_URL,
    pushProjectId: env.KAVRO_PUSH_PROJECT_ID,
  },
};

export default config;
