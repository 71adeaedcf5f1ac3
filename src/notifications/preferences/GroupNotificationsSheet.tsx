import { ScrollView, StyleSheet } from "react-native";
import { groupMessages } from "@/groups/groupMessages";
import type { GroupReference } from "@/groups/records";
import { EDGE } from "@/ui/layout";
import { Sheet } from "@/ui/sheets/Sheet";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { GroupNotificationsBody } from "./GroupNotificationsBody";

interface Props {
  group: Pick<GroupReference, "id" | "slug">;
  open: boolean;
  onClose: () => void;
}

export function GroupNotificationsSheet({ group, open, onClose }: Props) {
  const { text } = useTheme();
  const { notificationsFromGroup } = useT(groupMessages);
  return (
    <Sheet open={open} onClose={onClose} maxHeightRatio={0.85}>
      <ScrollView style={styles.scroll}>
        <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: text }]}>
          {notificationsFromGroup}
        </Text>
        {open && <GroupNotificationsBody group={group} />}
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0 },
  title: { marginHorizontal: EDGE + 8, marginBottom: 14, fontSize: 20, fontWeight: "600" },
});
