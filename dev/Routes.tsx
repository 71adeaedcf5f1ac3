import { ExpoRoot } from "expo-router/build/ExpoRoot";
import type { ComponentType } from "react";

/** Shows a page's own screens with the client's router; the first is `index`, and `_layout` holds them all. */
export function Routes({ screens }: { screens: Record<string, ComponentType> }) {
  const files = Object.fromEntries(
    Object.entries(screens).map(([name, screen]) => [`./${name}.tsx`, { default: screen }]),
  );
  const context = Object.assign((file: string) => files[file], {
    id: "pages",
    keys: () => Object.keys(files),
    resolve: (file: string) => file,
  });
  return <ExpoRoot context={context} location={`/${globalThis.location.search}`} />;
}
