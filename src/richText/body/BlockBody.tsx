import { startTransition, useEffect, useState } from "react";
import { StyleSheet, View, type TextStyle } from "react-native";
import { isRecord } from "@/session/isRecord";
import { useLook } from "@/ui/look";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { BODY_WEIGHT, MONO } from "@/ui/typography";
import type { RichBlock } from "../records";
import { beginningOf } from "./beginningOf";
import { BODY_LINE, BODY_SIZE } from "./bodyType";
import { BodyImage } from "./BodyImage";
import { textOf, TextRuns, type BodyHandlers, type Face } from "./TextRuns";

interface BlockBodyProps {
  blocks: readonly RichBlock[] | null | undefined;
  /** Shown when there are no blocks at all; an empty list of them is an empty text. */
  fallback: string;
  links: BodyHandlers;
  selectable?: boolean;
  /** Of body text, in place of the palette's. */
  color?: string;
  /** How many lines show, when the rest lies behind a fold. */
  lines?: number;
}

/** What is drawn of a long text at a time. */
const STEP = 40;

/** A formatted text that somebody wrote. */
export function BlockBody({ blocks, fallback, links, selectable = false, color, lines }: BlockBodyProps) {
  const theme = useTheme();
  const drawn = useSteps(Array.isArray(blocks) ? blocks.length : 0);
  const body = { color: color ?? theme.text, selectable, links, depth: 0 };
  if (Array.isArray(blocks)) {
    const shown = lines === undefined ? blocks.slice(0, drawn) : beginningOf(blocks, lines);
    return <Blocks blocks={shown} {...body} />;
  }
  if (!fallback) return null;
  return (
    <Text selectable={selectable} style={[styles.body, { color: body.color }]}>
      {fallback}
    </Text>
  );
}

/** How many of a text's blocks are drawn by now: a press needn't wait for thousands. */
function useSteps(length: number): number {
  const [drawn, setDrawn] = useState(STEP);
  useEffect(() => {
    if (drawn >= length) return;
    const next = setTimeout(() => startTransition(() => setDrawn(drawn + STEP)));
    return () => clearTimeout(next);
  }, [drawn, length]);
  return drawn;
}

/** How the blocks at one place of a body are drawn. */
interface Drawing {
  color: string;
  selectable: boolean;
  links: BodyHandlers;
  /** How many lists and quotes it stands in. */
  depth: number;
}

/** No further in, or nothing is left of the line: a text may have been quoted fifty times. */
const MOST_STEPS_IN = 6;

type BlocksProps = Drawing & { blocks: readonly RichBlock[] | undefined; inList?: boolean };

function Blocks({ blocks, inList = false, ...drawing }: BlocksProps) {
  if (!Array.isArray(blocks)) return null;
  return (
    <View style={inList ? styles.list : styles.column}>
      {blocks.map((block: RichBlock, index) =>
        // A text is replaced whole, and its blocks have no identity but their place.
        // oxlint-disable-next-line react/no-array-index-key
        isRecord(block) ? <Block key={index} block={block} {...drawing} /> : null,
      )}
    </View>
  );
}

function Block({ block, ...drawing }: Drawing & { block: RichBlock }) {
  const theme = useTheme();
  const { color, selectable, links, depth } = drawing;
  const inside = { ...drawing, depth: depth + 1 };
  const stepsIn = depth < MOST_STEPS_IN;
  switch (block.type) {
    case "paragraph":
      return (
        <Text selectable={selectable} style={[styles.body, { color }]}>
          <TextRuns content={block.content} face={PLAIN} links={links} />
        </Text>
      );
    case "heading":
      return (
        <Text
          selectable={selectable}
          accessibilityRole="header"
          style={[HEADINGS.get(block.level) ?? LOWEST_HEADING, HEADING, { color: theme.text }]}
        >
          <TextRuns content={block.content} face={HEADING} links={links} />
        </Text>
      );
    case "list":
      if (!stepsIn) return <Blocks blocks={listOf(block.items).flatMap(listOf)} {...inside} />;
      return <List ordered={block.ordered} start={block.start} items={block.items} {...inside} />;
    case "blockquote":
      return (
        <View style={stepsIn && [styles.quote, { borderColor: theme.surface2 }]}>
          <Blocks blocks={block.blocks} {...inside} color={theme.muted} />
        </View>
      );
    case "code":
      return (
        <View style={[styles.codeBox, { backgroundColor: theme.fill }]}>
          <Text selectable={selectable} style={[styles.code, { color: theme.text }]}>
            {textOf(block.text)}
          </Text>
        </View>
      );
    case "rule":
      return <View style={[styles.rule, { backgroundColor: theme.surface2 }]} />;
    case "image":
      return <BodyImage src={block.src} alt={block.alt} href={block.href} onOpenPath={links.onOpenPath} />;
    default:
      if (Array.isArray(block.blocks)) return <Blocks blocks={block.blocks} {...drawing} />;
      if (!Array.isArray(block.content)) return null;
      return <Block block={{ type: "paragraph", content: block.content }} {...drawing} />;
  }
}

function listOf<Entry>(value: readonly Entry[]): readonly Entry[] {
  return Array.isArray(value) ? value : [];
}

type ListProps = Drawing & { ordered: boolean; start?: number; items: RichBlock[][] };

function List({ ordered, start, items, ...drawing }: ListProps) {
  const { scale } = useLook();
  if (!Array.isArray(items)) return null;
  const first = start ?? 1;
  // Wide enough for the last number, so that all texts begin below each other.
  const digits = ordered ? String(first + items.length - 1).length : 1;
  const marker = { minWidth: (6 + 10 * digits) * scale, color: drawing.color };
  return (
    <View style={styles.list}>
      {items.map((item, index) => (
        // oxlint-disable-next-line react/no-array-index-key
        <View key={index} style={styles.item}>
          <Text style={[styles.body, styles.marker, marker]}>{ordered ? `${first + index}.` : "•"}</Text>
          <View style={styles.itemText}>
            <Blocks blocks={item} inList {...drawing} />
          </View>
        </View>
      ))}
    </View>
  );
}

const PLAIN: Face = { fontWeight: BODY_WEIGHT, fontStyle: "normal", textDecorationLine: "none" };
const HEADING: Face = { ...PLAIN, fontWeight: "600" };
const LOWEST_HEADING: TextStyle = { fontSize: 17, lineHeight: 23 };
const HEADINGS: ReadonlyMap<number, TextStyle> = new Map([
  [1, { fontSize: 22, lineHeight: 28 }],
  [2, { fontSize: 19, lineHeight: 25 }],
]);

const styles = StyleSheet.create({
  column: { gap: 10 },
  body: { fontSize: BODY_SIZE, lineHeight: BODY_LINE },
  list: { gap: 6 },
  item: { flexDirection: "row", gap: 8 },
  marker: { textAlign: "right" },
  itemText: { flex: 1 },
  quote: { borderLeftWidth: 3, paddingLeft: 12 },
  codeBox: { borderRadius: 8, padding: 10 },
  code: { fontFamily: MONO, fontSize: 13, lineHeight: 18 },
  rule: { height: StyleSheet.hairlineWidth },
});
