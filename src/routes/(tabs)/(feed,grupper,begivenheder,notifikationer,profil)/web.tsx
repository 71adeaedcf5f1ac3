import { useRoute } from "expo-router";
import type { RouteProp } from "expo-router/react-navigation";
import { WebScreen } from "@/shell/webPages/WebScreen";

export default function Web() {
  // `useLocalSearchParams` would decode the path's own escapes too.
  const { path } = useRoute<RouteProp<{ web: { path?: string } | undefined }>>().params ?? {};
  return <WebScreen path={path?.startsWith("/") ? path : "/"} />;
}
