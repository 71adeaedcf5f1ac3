import { Redirect, useGlobalSearchParams } from "expo-router";
import { hrefFor } from "@/shell/paths";
import { unmatchedPath } from "./unmatchedPath";

/** Takes every path that is no route of the app, and sends it to the screen or page that the path rules choose. */
export function WebFallback() {
  return <Redirect href={hrefFor(unmatchedPath(useGlobalSearchParams()))} />;
}
