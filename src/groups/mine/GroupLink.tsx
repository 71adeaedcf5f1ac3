/*
 * Puts a group's button and, for those who may moderate, a pill to its administration next to each
 * other. It returns a fragment, so both are laid out directly by the parent, which has to provide
 * the row.
 */
import { StyleSheet, View } from "react-native";
import { AdminPill } from "@/admin/AdminPill";
import { spoken } from "@/ui/rows/spoken";
import { useT } from "@/ui/text/localisation";
import { groupsMessages } from "../groupsMessages";
import type { GroupSummary } from "../records";
import { GroupButton } from "./GroupButton";

interface Props {
  group: GroupSummary;
  onOpen: (group: GroupSummary) => void;
  onAdmin: (group: GroupSummary) => void;
}

/** Leads to a group, and to its administration where the user has a part in it. */
export function GroupLink({ group, onOpen, onAdmin }: Props) {
  const t = useT(groupsMessages);
  // `can.moderate` decides whether the pill is there at all; without it, the button has the whole
  // width.
  const { name, unreadCount, can } = group;
  return (
    <>
      <GroupButton
        group={group}
        accessibilityRole="link"
        aria-label={spoken(name, unreadCount > 0 && t.unread(unreadCount))}
        onPress={() => onOpen(group)}
      />
      {can.moderate && (
        <View style={styles.admin}>
          <AdminPill group={group} onPress={() => onAdmin(group)} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({ admin: { marginEnd: 12 } });
