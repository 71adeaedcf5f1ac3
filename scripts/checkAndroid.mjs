import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { root, runTool } from "./run.mjs";

/** What the app asks the phone for. A package that adds to this list makes the check fail, so that it is a choice. */
const PERMISSIONS = [
  "android.permission.INTERNET",
  "android.permission.POST_NOTIFICATIONS",
  "android.permission.VIBRATE",
  "android.permission.WRITE_EXTERNAL_STORAGE",
];

/** The links that open the app: its own scheme, and the service's web host, which the phone verifies. */
const FILTERS = [
  /<data android:scheme="kavro"\/>/,
  /<intent-filter android:autoVerify="true"[^>]*>(?:(?!<\/intent-filter>)[\s\S])*android:scheme="https" android:host="kavro\.example"/,
];

function manifestFaults(manifest) {
  const asked = [...manifest.matchAll(/<uses-permission android:name="([^"]+)"([^>]*)>/g)]
    .filter(([, , rest]) => !rest.includes('tools:node="remove"'))
    .map(([, name]) => name);
  return [
    ...asked.filter((name) => !PERMISSIONS.includes(name)).map((name) => `It asks for ${name}.`),
    ...PERMISSIONS.filter((name) => !asked.includes(name)).map((name) => `It doesn't ask for ${name}.`),
    ...FILTERS.filter((filter) => !filter.test(manifest)).map((filter) => `It lacks ${filter.source}`),
  ];
}

const folder = mkdtempSync(join(tmpdir(), "kavro-android-"));
try {
  runTool("expo", ["export", "--platform", "android", "--output-dir", join(folder, "bundle")], {
    title: "Building the Android bundle …",
  });

  // The command rewrites package.json, so it gets a copy of what it reads.
  const project = join(folder, "project");
  for (const name of ["package.json", "app.config.ts", "assets", "babel.config.js", "tsconfig.json", "src"]) {
    cpSync(join(root, name), join(project, name), { recursive: true });
  }
  symlinkSync(join(root, "node_modules"), join(project, "node_modules"));
  runTool("expo", ["prebuild", "--platform", "android", "--no-install"], {
    title: "Making the Android project …",
    cwd: project,
  });

  const manifest = readFileSync(join(project, "android/app/src/main/AndroidManifest.xml"), "utf8");
  const faults = manifestFaults(manifest);
  if (faults.length > 0) {
    console.error(`The Android manifest is not as it should be:\n${faults.join("\n")}\n\n${manifest}`);
    process.exitCode = 1;
  } else console.log("✓ Android bundle and manifest");
} finally {
  rmSync(folder, { recursive: true, force: true });
}
