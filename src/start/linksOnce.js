const { CodeGenerator, withMainActivity } = require("expo/config-plugins");

/** When the app's process has ended behind an open window, a new link reaches the window before there is an app. */
const ON_NEW_INTENT = `  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

const ON_CREATE = `    val opensAgain = android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY
    if (savedInstanceState != null || (intent.flags and opensAgain) != 0) {
      setIntent(android.content.Intent(android.content.Intent.ACTION_MAIN))
    }`;

/**
 * Config plugin by which every link opens the app once. Android hands the link that first opened a window to each
 * later one in its place, as when the user comes back from the list of recent apps; and React Native asks only for
 * that one, not for the link that has just been tapped.
 */
module.exports = (config) =>
  withMainActivity(config, (project) => {
    const add = (tag, anchor, offset, newSrc) => {
      const { contents } = project.modResults;
      const merged = CodeGenerator.mergeContents({
        src: contents,
        tag,
        anchor,
        offset,
        newSrc,
        comment: "//",
      });
      project.modResults.contents = merged.contents;
    };
    add("kavro-new-link", /^class MainActivity/, 1, ON_NEW_INTENT);
    add("kavro-old-link", /super\.onCreate\(null\)/, 0, ON_CREATE);
    return project;
  });
