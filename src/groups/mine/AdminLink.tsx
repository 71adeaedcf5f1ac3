import { StyleSheet, View } from "react-native";
import { AdminPill } from "@/admin/frame/AdminPill";
import type { GroupSummary } from "../records";

interface Props {
  group: GroupSummary;
  onOpen: (group: GroupSummary) => void;
}

/** Leads to a group's administration, where the user has a part in it. */
export function AdminLink({ group, onOpen }: Props) {
  if (!group.can.moderate) return null;
  return (
    <View style={styles.end}>
      <AdminPill group={group} onPress={() => onOpen(group)} />
    </View>
  );
}

const styles = StyleSheet.create({ end: { marginEnd: 12 } });
