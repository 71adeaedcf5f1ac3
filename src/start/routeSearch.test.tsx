/*
 * Checks that searching among few screens changes no result. It renders a stub for each route
 * file, pushes one address to see how little the search is handed, then compares both searches for
 * every address.
 */
import { act } from "@testing-library/react-native";
import { router, Slot } from "expo-router";
import * as search from "expo-router/build/fork/getStateFromPath";
import { store } from "expo-router/build/global-state/store";
import { renderRouter } from "expo-router/testing-library";
import { readdirSync } from "node:fs";
import { screensFor, searchFewScreens } from "./routeSearch";

const FILES = readdirSync("src/routes", { recursive: true, encoding: "utf8" })
  .filter((file) => file.endsWith(".tsx"))
  .map((file) => file.slice(0, -".tsx".length));

/** As the app names them: what several tabs have, with one of them. */
const ADDRESSES = FILES.map((file) => {
  // A file (tabs)/(feed,grupper)/opslag/[id] would become /(tabs)/(grupper)/opslag/3?tab=feed#1.
  const tab = file.includes(",") ? "(tabs)/(grupper)/" : "";
  return `/${tab}${file
    .replace(/\(.*\)\/?/, "")
    .replace(/\[.*?\]/g, "3")
    .replace(/\/?(?:index|_layout)$/, "")}?tab=feed#1`;
});

test("the router looks among few screens, and finds what it finds among all", () => {
  // Taken before the spy and the replacement, so the comparison below uses the plain search.
  const find = search.getStateFromPath;
  const finding = jest.spyOn(search, "getStateFromPath");
  // Wraps the spy, which therefore records the screens already narrowed.
  searchFewScreens();
  const screens = FILES.map((file) => {
    const anchor = file.endsWith("beskeder/_layout") ? "index" : undefined;
    return [file, { default: file.endsWith("_layout") ? Slot : () => null, unstable_settings: { anchor } }];
  });
  renderRouter(Object.fromEntries(screens));

  act(() => router.push("/(tabs)/(feed)/opslag/3000"));
  expect(JSON.stringify(finding.mock.lastCall).length).toBeLessThan(1000);

  const all = store.linking?.config;
  if (!all) throw new Error("no routes");
  for (const address of ADDRESSES) {
    const found = find(address, all);
    expect(found).toBeDefined();
    expect(find(address, screensFor(address, all))).toEqual(found);
  }
});
