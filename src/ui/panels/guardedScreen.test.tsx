/*
 * Builds a small router whose stack wraps its screens in `guardedScreen`, and checks what the user
 * meets when one of them throws while drawing. The group route can fail in two ways: through the
 * shared `fault`, which a test sets before it navigates, or through a cached record without a
 * name. The tests then press the panel's buttons and look at what is drawn next.
 */
import { act, fireEvent, screen } from "@testing-library/react-native";
import { router } from "expo-router";
import { Stack } from "expo-router/stack";
import { renderRouter } from "expo-router/testing-library";
import { Text } from "react-native";
import { reportError } from "@/platform/crashReports";
import { queryClient } from "@/session/cache/queryClient";
import { guardedScreen } from "./guardedScreen";

jest.mock("@/platform/crashReports", () => ({ reportError: jest.fn() }));

let fault: Error | null = null;

/** Draws what is cached of a group, as long as it has a name. */
function Group() {
  if (fault) throw fault;
  const group = queryClient.getQueryData<{ name: string }>(["group", "haven"]);
  return <Text>{group ? group.name.toUpperCase() : "Ikke hentet"}</Text>;
}

beforeEach(() => {
  // React writes down what a guard has caught.
  jest.spyOn(console, "error").mockImplementation(() => {});
  renderRouter({
    _layout: () => <Stack screenLayout={guardedScreen} />,
    index: () => <Text>Forside</Text>,
    group: Group,
  });
});

test("a screen that can't be drawn says so, is reported, can be tried again and left", () => {
  fault = new Error("broken");
  act(() => router.push("/group"));
  expect(screen.getByRole("header", { name: "Noget gik galt." })).toBeVisible();
  expect(reportError).toHaveBeenCalledWith(fault, { componentStack: expect.any(String) });

  // Cleared before the press, since trying again draws `Group` at once and it would throw once
  // more.
  fault = null;
  fireEvent.press(screen.getByRole("button", { name: "Prøv igen" }));
  expect(screen.getByText("Ikke hentet")).toBeVisible();

  fault = new Error("broken again");
  act(() => router.push("/group"));
  fireEvent.press(screen.getByRole("button", { name: "Tilbage" }));
  expect(screen.queryByText("Noget gik galt.")).toBeNull();
});

test("a cached record that can't be drawn is dropped when trying again was no use", () => {
  // The test above leaves its last error in this shared variable.
  fault = null;
  // Without `name`, `toUpperCase` is called on undefined, so `Group` throws by itself.
  queryClient.setQueryData(["group", "haven"], { title: "of an older version" });
  act(() => router.push("/group"));
  fireEvent.press(screen.getByRole("button", { name: "Prøv igen" }));
  // The first press met the same record and failed again; after this one the record is gone and
  // `Group` draws its text for no data.
  fireEvent.press(screen.getByRole("button", { name: "Prøv igen" }));
  expect(screen.getByText("Ikke hentet")).toBeVisible();
});
