import { Redirect } from "expo-router";
import { FIXTURES } from "@/session/config";

export default function Index() {
  return <Redirect href={FIXTURES ? "/beskeder" : "/feed"} />;
}
