/*
 * Sends the root path on to `FRONT_ROUTE` without a screen of its own.
 */
import { Redirect } from "expo-router";
import { FRONT_ROUTE } from "@/start/frontRoute";

export default function Index() {
  return <Redirect href={FRONT_ROUTE} />;
}
