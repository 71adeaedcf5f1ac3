/** The dock keeps its own colours: the high-contrast look leaves it as it is. */
const LIGHT = {
  surface: "#ffffff",
  border: "transparent",
  shadow: "0 -1px 12px rgba(17, 24, 39, 0.08)",
  icon: "#4b5563",
  active: "#4f46e5",
  highlight: "#eef2ff",
};

export type DockPalette = Readonly<typeof LIGHT>;

const DARK: DockPalette = {
  surface: "#0b1120",
  border: "rgba(255, 255, 255, 0.14)",
  shadow: "none",
  icon: "#9ca3af",
  active: "#a5b4fc",
  highlight: "rgba(129, 140, 248, 0.2)",
};

export const BADGE = "#dc2626";
export const OFFLINE_MARK = "#6b7280";

export function dockPalette(scheme: "light" | "dark"): DockPalette {
  return scheme === "dark" ? DARK : LIGHT;
}
