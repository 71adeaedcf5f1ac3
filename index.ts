// First, as the bundler asks for them: they load the parts of the code in a browser.
import "@expo/metro-runtime";
import "expo";
import { insistOnScreens, withFirstScreen } from "./src/platform/fetchScreens";
import { followSystemLinks } from "./src/start/systemLinks";

followSystemLinks();
insistOnScreens();

// Only now: the router reads the address as it loads, and draws at once.
withFirstScreen(() => require("expo-router/entry"));
