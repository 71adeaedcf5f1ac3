import { useRoutePath } from "expo-router";
import { BASE_PATH } from "@/platform/basePath";
import { WebScreen } from "@/shell/webPages/WebScreen";
import { serverPathOf } from "./serverPathOf";

/** Shows a route that has no screen of its own yet: the server's page for it, signed in, inside the app. */
export function ServerPage() {
  const route = useRoutePath() ?? "/";
  const path = serverPathOf(route.slice(BASE_PATH.length));
  // A link to the screen that shows changes its route in place.
  return <WebScreen key={path} path={path} />;
}
