import { cpSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { root, run, runTool } from "./run.mjs";

/** The compiler of the phone's JavaScript engine. */
const HERMES = join(
  root,
  "node_modules/hermes-compiler/hermesc",
  process.platform === "darwin" ? "osx-bin" : "linux64-bin",
  "hermesc",
);

/** What the app asks the phone for. A package that adds to this list makes the check fail, so that it is a choice. */
const PERMISSIONS = [
  "android.permission.ACCESS_NETWORK_STATE",
  "android.permission.CAMERA",
  "android.permission.INTERNET",
  "android.permission.POST_NOTIFICATIONS",
  "android.permission.RECEIVE_BOOT_COMPLETED",
  "android.permission.RECORD_AUDIO",
  "android.permission.VIBRATE",
  "android.permission.WRITE_EXTERNAL_STORAGE",
];

/** The links that open the app: its own scheme, and the service's web host, which the phone verifies. */
const FILTERS = [
  /<data android:scheme="kavro"\/>/,
  /<intent-filter android:autoVerify="true"[^>]*>(?:(?!<\/intent-filter>)[\s\S])*android:scheme="https" android:host="kavro\.example"/,
];

const permissionsIn = (manifest) => [
  ...manifest.matchAll(/<uses-permission\s+android:name="([^"]+)"([^>]*)>/g),
];

/** The packages' own manifests, which become part of the app's when it is built. */
function packageManifests() {
  const modules = join(root, "node_modules");
  return readdirSync(modules)
    .flatMap((name) =>
      name.startsWith("@") ? readdirSync(join(modules, name)).map((own) => join(name, own)) : name,
    )
    .map((name) => join(modules, name, "android/src/main/AndroidManifest.xml"))
    .filter((path) => existsSync(path))
    .map((path) => readFileSync(path, "utf8"));
}

function manifestFaults(manifest) {
  const own = permissionsIn(manifest);
  const blocked = own.filter(([, , rest]) => rest.includes('tools:node="remove"')).map(([, name]) => name);
  const all = [...own, ...packageManifests().flatMap(permissionsIn)].map(([, name]) => name);
  const asked = new Set(all.filter((name) => !blocked.includes(name)));
  return [
    ...[...asked].filter((name) => !PERMISSIONS.includes(name)).map((name) => `It asks for ${name}.`),
    ...PERMISSIONS.filter((name) => !asked.has(name)).map((name) => `It doesn't ask for ${name}.`),
    ...FILTERS.filter((filter) => !filter.test(manifest)).map((filter) => `It lacks ${filter.source}`),
  ];
}

const folder = mkdtempSync(join(tmpdir(), "kavro-android-"));
try {
  const bundle = join(folder, "bundle");
  const readable = ["--no-bytecode", "--no-minify", "--source-maps"];
  runTool("expo", ["export", "--platform", "android", ...readable, "--output-dir", bundle], {
    title: "Building the Android bundle …",
  });
  const scripts = join(bundle, "_expo/static/js/android");
  const script = readdirSync(scripts).find((name) => name.endsWith(".js"));
  run(HERMES, ["-O0", "-w", "-emit-binary", "-out", join(folder, "bytecode"), join(scripts, script)], {
    title: "Compiling it for the phone's engine …",
  });
  runTool("tsx", ["fake-phone/walk.ts", bundle], { title: "Walking through the app on the fake phone …" });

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
    console.error(`The Android project is not as it should be:\n${faults.join("\n")}\n\n${manifest}`);
    process.exitCode = 1;
  } else console.log("✓ Android bundle, app and project");
} finally {
  rmSync(folder, { recursive: true, force: true });
}
