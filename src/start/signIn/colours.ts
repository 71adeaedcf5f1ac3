import { useColourScheme } from "@/platform/colourScheme";

/** Before sign-in there is no account whose look could be followed: these screens have colours of their own. */
const signInColours = {
  light: {
    page: "#f3f4f6",
    surface: "#ffffff",
    surface2: "#f9fafb",
    border: "#e5e7eb",
    text: "#111827",
    subtle: "#4b5563",
    placeholder: "#6b7280",
    link: "#6366f1",
    danger: "#dc2626",
    dangerBg: "#fef2f2",
  },
  dark: {
    page: "#030712",
    surface: "#111827",
    surface2: "#1f2937",
    border: "#374151",
    text: "#f3f4f6",
    subtle: "#9ca3af",
    placeholder: "#9ca3af",
    link: "#6366f1",
    danger: "#ef4444",
    dangerBg: "#450a0a",
  },
};

export function useSignInColours() {
  return signInColours[useColourScheme()];
}
