const { readFileSync, renameSync, writeFileSync } = require("node:fs");
const path = require("node:path");
const { CodeGenerator, withAppBuildGradle, withDangerousMod } = require("expo/config-plugins");

const SOURCES = "android/src/main/java/com/reactnativecommunity/webview";

/** What is different in the app's web view from the package's own. */
const CHANGES = [
  {
    // It gives every page the camera and the microphone, without a question, once the app itself may use them.
    file: "RNCWebChromeClient.java",
    old: /\n {8}grantedPermissions = new ArrayList.*? {8}requestPermissions\(requestedAndroidPermissions\);(?=\n {4}\}\n)/s,
    own: "        request.deny();",
  },
  {
    // It asks the app whether a page may go somewhere, and lets it when no answer comes in time. A busy app takes longer
    // than a quarter of a second; but the screen stands still meanwhile, so it can't wait for ever.
    file: "RNCWebViewClient.java",
    old: /SHOULD_OVERRIDE_URL_LOADING_TIMEOUT = 250;/,
    own: "SHOULD_OVERRIDE_URL_LOADING_TIMEOUT = 1500;",
  },
];

function change(folder, { file, old, own }) {
  const source = path.join(folder, file);
  const text = readFileSync(source, "utf8");
  if (text.includes(own)) return;
  if (!old.test(text)) {
    throw new Error(
      `react-native-webview is no longer what limitWebView.js knows. See what ${source} does now.`,
    );
  }
  // A new file in its place: other projects may share the old one.
  writeFileSync(
    `${source}.new`,
    text.replace(old, () => own),
  );
  renameSync(`${source}.new`, source);
}

/**
 * Config plugin that has pages in the app's web view get no more than they need. The package has no settings for it, so
 * its installed source is changed. Installing packages anew brings the old one back: no app is built with that.
 */
module.exports = (config) => {
  const folderIn = ({ projectRoot }) =>
    path.join(
      path.dirname(require.resolve("react-native-webview/package.json", { paths: [projectRoot] })),
      SOURCES,
    );
  const changed = withDangerousMod(config, [
    "android",
    (project) => {
      for (const one of CHANGES) change(folderIn(project.modRequest), one);
      return project;
    },
  ]);
  return withAppBuildGradle(changed, (project) => {
    const { platformProjectRoot } = project.modRequest;
    const file = path.join(folderIn(project.modRequest), "RNCWebChromeClient.java");
    const { contents } = CodeGenerator.mergeContents({
      tag: "kavro-web-view",
      src: project.modResults.contents,
      anchor: /^android \{/m,
      offset: 0,
      comment: "//",
      newSrc: `if (!new File(rootDir, "${path.relative(platformProjectRoot, file)}").text.contains("request.deny()")) {
    throw new GradleException("The web view has been installed anew. Run: npx expo prebuild --platform android")
}`,
    });
    project.modResults.contents = contents;
    return project;
  });
};
