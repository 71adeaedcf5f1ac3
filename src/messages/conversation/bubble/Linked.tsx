import type { StyleProp, TextProps, TextStyle } from "react-native";
import { textLink } from "@/platform/spoken/textLink";
import { openLink } from "@/richText/openLink";
import { Text } from "@/ui/Text";
import { splitLinks } from "./splitLinks";

interface LinkedProps {
  text: string;
  /** Begins the text, in a style of its own. */
  lead?: { text: string; style: TextStyle };
  style: StyleProp<TextStyle>;
  linkColor: string;
  /** What a screen reader is told in place of the text. */
  spoken?: TextProps;
  onOpenPath: (path: string) => void;
}

/** A text whose web addresses can be tapped. */
export function Linked({ text, lead, style, linkColor, spoken, onOpenPath }: LinkedProps) {
  return (
    <Text {...spoken} style={style}>
      {lead && <Text style={lead.style}>{lead.text}</Text>}
      {splitLinks(text).map(({ at, part, isLink }) =>
        isLink ? (
          <Text
            key={at}
            style={{ color: linkColor, fontWeight: "400", textDecorationLine: "underline" }}
            {...textLink(part, () => openLink(part, onOpenPath))}
          >
            {part}
          </Text>
        ) : (
          part
        ),
      )}
    </Text>
  );
}
