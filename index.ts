import { insistOnScreens } from "./src/platform/fetchScreens";
import { followSystemLinks } from "./src/start/systemLinks";

followSystemLinks();

// Only now: the router reads the address as it loads.
require("expo-router/entry");
insistOnScreens();
