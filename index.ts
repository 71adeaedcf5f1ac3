import { limitIdleWaits } from "./src/platform/idleWaits";
import { insistOnLaterCode } from "./src/platform/laterCode";
import { startRouter } from "./src/start/startRouter";
import { followSystemLinks } from "./src/start/systemLinks";

// Before the lists' module loads, which keeps the browser's function.
limitIdleWaits();
followSystemLinks();
// Only now: the router reads the address as it loads.
startRouter();
insistOnLaterCode();
