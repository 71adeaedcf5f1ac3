/*
 * Draws people as lines that can be pressed. `MemberRow` turns a membership into chips and a
 * spoken label, and hands them to `PersonLine`, which lays out the picture, the name and whatever
 * it is given around them. The whole line is one link with one label, so anything a chip shows
 * must also be put into `label` to be heard.
 */
import { memo, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { memberAdminMessages } from "@/admin/members/memberAdminMessages";
import type { GroupMemberRow } from "@/groups/records";
import { groupMessages } from "@/groups/groupMessages";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import type { Person } from "@/session/records";
import { Avatar } from "@/ui/Avatar";
import { Chip } from "@/ui/controls/Chip";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { formatDate } from "@/ui/text/dates";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useTextScale } from "@/ui/useTextScale";
import { suspensionMessages } from "./suspensionMessages";

/**
 * Sets both the picture's size and `NAME_START`. The 12 added there is the `gap` of `styles.line`,
 * so the two must change together.
 */
const AVATAR = 44;
/** Where the names begin, within a row. */
export const NAME_START = CARD_INSET + GUTTER + AVATAR + 12;

/**
 * The width the name column asks for at normal text size. At a scale of 1.5 it asks for 195, which
 * makes the role wrap sooner.
 */
const NAME_ROOM = 130;

/**
 * Looked up by role, so each role needs an entry. `as const` keeps the tones as literal types
 * instead of plain strings.
 */
const ROLE_TONES = { admin: "primary", moderator: "warn", member: "plain" } as const;

interface Props {
  member: GroupMemberRow;
  /**
   * Takes the id, so that one function can serve all rows; a new closure for each row would defeat
   * `memo`.
   */
  onOpen: (userId: number) => void;
}

/** A member with their role, and what is special about it. */
export const MemberRow = memo(function MemberRow({ member, onOpen }: Props) {
  const { user, role, isInherited, inheritedFrom, suspendedUntil } = member;
  const locale = useLocale();
  const { aiBot } = useT(groupMessages);
  const { suspendedUntilShort } = useT(suspensionMessages);
  const { parentGroupAdmin } = useT(postMessages);
  const roleName = useT(memberAdminMessages).role(role);
  // Stays falsy without a date, and so drops out of both the label and the chips.
  const suspension = suspendedUntil && suspendedUntilShort(formatDate(suspendedUntil, locale));
  // Undefined for a role held in the group itself, and also when the source of an inherited one
  // isn't given.
  const from = isInherited ? inheritedFrom?.name : undefined;

  // Parts that don't apply are false, undefined or empty here and are filtered out before joining,
  // so no stray commas are left.
  const label = [user.name, roleName, user.isBot && aiBot, from && parentGroupAdmin(from), suspension];
  return (
    <PersonLine
      person={user}
      label={label.filter(Boolean).join(", ")}
      onPress={() => onOpen(user.id)}
      badge={user.isBot && <Chip label="AI" tone="primary" />}
      below={
        (suspension || from) && (
          <View style={styles.chips}>
            {suspension && <Chip label={suspension} tone="warn" />}
            {from && <Chip label={from} icon="checkmark" tone="green" />}
          </View>
        )
      }
    >
      <Chip label={roleName} tone={ROLE_TONES[role]} />
    </PersonLine>
  );
});

interface PersonLineProps {
  person: Person;
  /** Spoken for the whole line. */
  label: string;
  onPress: () => void;
  /**
   * Stands right after the name, which shortens to make room for it.
   */
  badge?: ReactNode;
  below?: ReactNode;
  /**
   * Stands after the name column, or below it when the two don't fit on one line.
   */
  children?: ReactNode;
}

export function PersonLine({ person, label, onPress, badge, below, children }: PersonLineProps) {
  const theme = useTheme();
  // With large text the role goes below the name.
  const flexBasis = NAME_ROOM * useTextScale();
  return (
    <Pressable
      accessibilityRole="link"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.line, pressed && styles.pressed]}
    >
      <Avatar user={person} size={AVATAR} />
      <View style={styles.texts}>
        <View style={[styles.column, { flexBasis }]}>
          <View style={styles.nameLine}>
            <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
              {person.name}
            </Text>
            {badge}
          </View>
          {below}
        </View>
        {children}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: {
    minHeight: 60,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: CARD_INSET + GUTTER,
  },
  pressed: { opacity: 0.6 },
  texts: { flex: 1, flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 12, rowGap: 4 },
  column: { flexGrow: 1, flexShrink: 1, gap: 4 },
  nameLine: { flexDirection: "row", alignItems: "center", gap: 6 },
  name: { flexShrink: 1, fontSize: 16, fontWeight: "500" },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 4 },
});
