import type { StyleProp, TextStyle } from "react-native";
import { textLink } from "@/platform/spoken/textLink";
import { KAVRO_URL } from "@/session/config";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { linkParts } from "./linkParts";

export interface PageLink {
  /** The server's path of what it opens. */
  path: string;
  open: () => void;
}

interface Props {
  /** Its links stand in square brackets. */
  text: string;
  /** In the order of the text. */
  links: readonly PageLink[];
  style?: StyleProp<TextStyle>;
}

/** A text of a catalog with links in it. */
export function LinkedText({ text, links, style }: Props) {
  const theme = useTheme();
  const drawn: TextStyle = {
    color: theme.primary,
    fontWeight: "500",
    textDecorationLine: theme.contrast ? "underline" : "none",
  };
  return (
    <Text style={style}>
      {linkParts(text).map((part, at) => {
        const link = part.link === null ? undefined : links[part.link];
        if (!link) return part.text;
        return (
          <Text key={at} style={drawn} {...textLink(KAVRO_URL + link.path, link.open)}>
            {part.text}
          </Text>
        );
      })}
    </Text>
  );
}
