/*
 * Shows the page named by the route's own `path` parameter; the route can come without parameters,
 * hence the empty object to read from.
 */
import { useRoute } from "expo-router";
import type { RouteProp } from "expo-router/react-navigation";
import { firstPath } from "@/shell/webPages/pageNavigation";
import { WebScreen } from "@/shell/webPages/WebScreen";

export default function Web() {
  // `useLocalSearchParams` would decode the path's own escapes too.
  const { path } = useRoute<RouteProp<{ web: { path?: string } | undefined }>>().params ?? {};
  return <WebScreen path={firstPath(path)} />;
}
