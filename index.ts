import { insistOnLaterCode } from "./src/platform/laterCode";
import { followSystemLinks } from "./src/start/systemLinks";

followSystemLinks();

// Only now: the router reads the address as it loads.
require("expo-router/entry");
insistOnLaterCode();
