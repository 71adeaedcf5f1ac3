import { useLocalSearchParams } from "expo-router";
import { WebScreen } from "@/shell/webPages/WebScreen";

export default function Web() {
  const { path } = useLocalSearchParams<{ path?: string }>();
  return <WebScreen path={path?.startsWith("/") ? path : "/"} />;
}
