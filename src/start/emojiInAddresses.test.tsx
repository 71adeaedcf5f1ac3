/*
 * Pushes a route whose slug holds an emoji and Danish letters through the real router, with the
 * replaced address writer in place.
 */
import { act, screen } from "@testing-library/react-native";
import { router, useLocalSearchParams, useRoutePath } from "expo-router";
import { renderRouter } from "expo-router/testing-library";
import { Text } from "react-native";
import { encoded } from "@/session/api/seg";
import type { Route } from "@/shell/nativeRoutes";
import { allowEmojiInAddresses } from "./emojiInAddresses";

/**
 * Prints the decoded slug and the written path together, so one text proves both directions.
 */
function Group() {
  return <Text>{`${useLocalSearchParams().slug} at ${useRoutePath()}`}</Text>;
}

test("a group with an emoji in its address opens, and has that address", () => {
  allowEmojiInAddresses();
  renderRouter({ index: () => null, "grupper/[slug]": Group });
  const path: Route = `/grupper/${encoded("🌻 på æbler")}`;
  act(() => router.push(path));
  expect(screen.getByText(`🌻 på æbler at ${path}`)).toBeVisible();
});
