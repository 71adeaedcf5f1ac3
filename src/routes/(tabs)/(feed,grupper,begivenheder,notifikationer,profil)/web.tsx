import { useLocalSearchParams } from "expo-router";
import { WebScreen } from "@/shell/WebScreen";

export default function Web() {
  const { path } = useLocalSearchParams<{ path?: string }>();
  return <WebScreen path={path?.startsWith("/") ? path : "/"} />;
}
