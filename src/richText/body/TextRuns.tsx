import type { ReactNode } from "react";
import { PixelRatio, type TextStyle } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { textLink } from "@/platform/spoken/textLink";
import { KAVRO_URL } from "@/session/config";
import { isRecord } from "@/session/isRecord";
import { getLook } from "@/ui/look";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { MONO } from "@/ui/typography";
import { openLink } from "../openLink";
import type { RichInline } from "../records";

export interface BodyHandlers {
  /** Opens a page of the app. */
  onOpenPath: (path: string) => void;
  onOpenProfile: (userId: number) => void;
}

/** What a run adds to; it would get none of this from the text around it. */
export interface Face {
  fontWeight: TextStyle["fontWeight"];
  fontStyle: "normal" | "italic";
  textDecorationLine: Line | "none" | "underline line-through";
}

type Line = "underline" | "line-through";

function withLine(face: Face, line: Line): Face {
  const { textDecorationLine: before } = face;
  return {
    ...face,
    textDecorationLine: before === "none" || before === line ? line : "underline line-through",
  };
}

interface TextRunsProps {
  content: readonly RichInline[] | undefined;
  face: Face;
  links: BodyHandlers;
}

/** What a paragraph or a heading is made of, to stand inside its text. */
export function TextRuns({ content, face, links }: TextRunsProps): ReactNode {
  if (!Array.isArray(content)) return null;
  return content.map((node: RichInline, index) =>
    // A text is replaced whole, and its runs have no identity but their place.
    // oxlint-disable-next-line react/no-array-index-key
    isRecord(node) ? <Run key={index} node={node} face={face} links={links} /> : null,
  );
}

function Run({ node, face, links }: { node: RichInline; face: Face; links: BodyHandlers }) {
  const theme = useTheme();
  const inside = (changed: Face) => (
    <Text style={changed}>
      <TextRuns content={"content" in node ? node.content : []} face={changed} links={links} />
    </Text>
  );
  switch (node.type) {
    case "text":
      return textOf(node.text);
    case "strong":
      return inside({ ...face, fontWeight: "600" });
    case "em":
      return inside({ ...face, fontStyle: "italic" });
    case "underline":
      return inside(withLine(face, "underline"));
    case "strike":
      return inside(withLine(face, "line-through"));
    case "code":
      return (
        <Text style={{ fontFamily: MONO, fontSize: 14, backgroundColor: theme.fill }}>
          {textOf(node.text)}
        </Text>
      );
    case "link": {
      if (!node.href) return inside(face);
      const drawn = theme.contrast ? withLine(face, "underline") : face;
      return (
        <Text
          style={[drawn, { color: theme.primary }]}
          {...textLink(node.href, () => openLink(node.href, links.onOpenPath))}
        >
          <TextRuns content={node.content} face={drawn} links={links} />
        </Text>
      );
    }
    case "mention":
      return <Mention userId={node.userId} name={node.name} face={face} onOpen={links.onOpenProfile} />;
    case "emoji":
      return <InlineEmoji url={node.url} shortcode={node.shortcode} />;
    case "break":
      return "\n";
    default:
      if (Array.isArray(node.content)) return <TextRuns content={node.content} face={face} links={links} />;
      return textOf(node.text);
  }
}

interface MentionProps {
  userId: number | null;
  name: string;
  face: Face;
  onOpen: (userId: number) => void;
}

function Mention({ userId, name, face, onOpen }: MentionProps) {
  const theme = useTheme();
  const link =
    typeof userId === "number" ? textLink(`${KAVRO_URL}/profil/${userId}`, () => onOpen(userId)) : undefined;
  return (
    <Text
      style={[face, { fontWeight: "500", color: theme.primary, backgroundColor: theme.primaryMuted }]}
      {...link}
    >
      {/* A name stays on one line. */}
      {`@${textOf(name).replaceAll(" ", "\u00a0")}`}
    </Text>
  );
}

/** A group's own emoji, which grows with the text around it. */
function InlineEmoji({ url, shortcode }: { url: string; shortcode: string }) {
  const side = Math.round(20 * Math.min(PixelRatio.getFontScale(), 2) * getLook().scale);
  return (
    <Image
      source={mediaUrl(url)}
      // It stands on the line that letters stand on, and is lowered to the middle of them.
      style={{ width: side, height: side, justifyContent: "flex-end", transform: [{ translateY: side / 5 }] }}
      contentFit="contain"
      cachePolicy="memory-disk"
      accessible
      accessibilityLabel={`:${shortcode}:`}
    />
  );
}

/** Anything but a text would make the whole screen fail. */
export function textOf(value: unknown): string {
  return typeof value === "string" ? value : "";
}
