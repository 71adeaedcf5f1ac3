/**
 * Starts the app through the router's own entry, which does its work on being loaded: hence the
 * `require` inside the function, not an import.
 */
export function startRouter(): void {
  require("expo-router/entry");
}
