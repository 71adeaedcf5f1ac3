import { insistOnLaterCode } from "./src/platform/laterCode";
import { startRouter } from "./src/start/startRouter";
import { followSystemLinks } from "./src/start/systemLinks";

followSystemLinks();
// Only now: the router reads the address as it loads.
startRouter();
insistOnLaterCode();
