/*
 * Puts the notification settings of one group under a heading inside a sheet. The outer component
 * hands the open state to the sheet and mounts the editor only while it is true, so each opening
 * starts with fresh state. The editor reads the account's preferences just to know when its height
 * may be fixed.
 */
import { useState } from "react";
import { ScrollView, StyleSheet, type LayoutChangeEvent } from "react-native";
import { groupMessages } from "@/groups/groupMessages";
import type { GroupReference } from "@/groups/records";
import { EDGE } from "@/ui/layout";
import { Sheet } from "@/ui/sheets/Sheet";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { GroupNotificationsBody } from "./GroupNotificationsBody";
import { useNotificationPrefs } from "./preferences";

interface Props {
  group: Pick<GroupReference, "id" | "slug">;
  open: boolean;
  onClose: () => void;
}

export function GroupNotificationsSheet({ group, open, onClose }: Props) {
  return (
    <Sheet open={open} onClose={onClose} maxHeightRatio={0.85}>
      {open && <Editor group={group} />}
    </Sheet>
  );
}

function Editor({ group }: Pick<Props, "group">) {
  const { text } = useTheme();
  const { notificationsFromGroup } = useT(groupMessages);
  const { data: account } = useNotificationPrefs();
  // Undefined lets the content decide the height. Closing unmounts the editor, which is what
  // clears a height once it is held.
  const [height, setHeight] = useState<number>();
  /**
   * From then on the sheet stays as high as it is: what a change brings below the switches would lift them from under the
   * finger.
   */
  const hold = ({ nativeEvent }: LayoutChangeEvent) => {
    // A layout that comes before the preferences is passed over, since the body may still grow
    // when they arrive.
    if (account && height === undefined) setHeight(nativeEvent.layout.height);
  };
  return (
    <ScrollView onLayout={hold} style={[styles.scroll, { height }]}>
      <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: text }]}>
        {notificationsFromGroup}
      </Text>
      <GroupNotificationsBody group={group} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0 },
  title: { marginHorizontal: EDGE + 16, marginBottom: 14, fontSize: 20, fontWeight: "600" },
});
