import type { TextProps } from "react-native";

/** A real link, which the browser opens by mouse and by key, and can copy. */
export function textLink(url: string, _open: () => void): TextProps {
  const link = { role: "link", href: url, hrefAttrs: { target: "_blank", rel: "noopener" } } as const;
  return link;
}
