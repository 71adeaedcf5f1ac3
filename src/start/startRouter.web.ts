import { registerRootComponent } from "expo";

/**
 * Does what the router's own entry does, only sooner. That one would draw the first screen in many small steps, so that
 * the page stays usable meanwhile: there is nothing to use yet.
 */
export function startRouter(): void {
  if (__DEV__) {
    // It also shows errors on the page.
    require("expo-router/entry");
    return;
  }
  // First, so that the bundler's own helpers are there for all other modules.
  require("@expo/metro-runtime");
  // Once the bundle itself has run. The styles' module raises an error and catches it: while the bundle still runs, the
  // browser reads all of it once more, to know where that was.
  queueMicrotask(() => {
    const { App } = require("expo-router/build/qualified-entry");
    registerRootComponent(App);
  });
}
