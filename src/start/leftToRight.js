const { withAndroidManifest } = require("expo/config-plugins");

/** Config plugin: the app's languages all run from left to right, and on a phone whose own doesn't, Android would mirror half of it. */
module.exports = (config) =>
  withAndroidManifest(config, (project) => {
    const [application] = project.modResults.manifest.application;
    application.$["android:supportsRtl"] = "false";
    return project;
  });
