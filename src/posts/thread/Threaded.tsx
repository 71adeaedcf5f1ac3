import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useTheme } from "@/ui/theme";
import type { ThreadLine } from "./threadLine";

/** How far replies stand in. */
const REPLY_INDENT = 24;
/** Where the line meets a gap row. */
export const GAP_MIDDLE = 16;

interface ThreadedProps {
  line: ThreadLine;
  /** The space above the row, which the line crosses. */
  bridge: number;
  /** Where the line meets the row, from its top. */
  at?: number;
  children: ReactNode;
}

/** A row of a thread with its piece of the line that joins a comment with its replies. */
export function Threaded({ line, bridge, at = 12, children }: ThreadedProps) {
  const theme = useTheme();
  if (line === "none") return children;
  const colour = { backgroundColor: theme.border };
  return (
    <View style={line === "parent" ? undefined : styles.reply}>
      {line === "parent" && <View style={[styles.trunk, colour, { top: BELOW_AVATAR }]} />}
      {line === "branch" && (
        <>
          <View style={[styles.trunk, colour, { top: -bridge }]} />
          <View style={[styles.tick, colour, { top: at - 1 }]} />
        </>
      )}
      {line === "last" && (
        <View style={[styles.elbow, { borderColor: theme.border, top: -bridge, height: bridge + at + 1 }]} />
      )}
      {children}
    </View>
  );
}

const BELOW_AVATAR = 36;
const LEFT = 15;
const WIDTH = 2;

const styles = StyleSheet.create({
  reply: { paddingLeft: REPLY_INDENT },
  trunk: { position: "absolute", left: LEFT, bottom: 0, width: WIDTH, pointerEvents: "none" },
  tick: { position: "absolute", left: LEFT + WIDTH, width: 7, height: WIDTH, pointerEvents: "none" },
  elbow: {
    position: "absolute",
    left: LEFT,
    width: 9,
    borderLeftWidth: WIDTH,
    borderBottomWidth: WIDTH,
    borderBottomLeftRadius: 8,
    pointerEvents: "none",
  },
});
