/*
 * Shows the people who hold one role in a group, each as a row that opens their profile. The about
 * page uses it once for admins and once for moderators, and each use makes its own query by slug
 * and role.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { useShell } from "@/shell/useShell";
import { Avatar } from "@/ui/Avatar";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { useStaff } from "../members/queries";
import { Card } from "./Card";

interface Props {
  slug: string;
  role: "admin" | "moderator";
  title: string;
}

/** Those who run the group; nothing while there is nobody to show. */
export function Staff({ slug, role, title }: Props) {
  const theme = useTheme();
  const { openPath } = useShell();
  const { data: staff } = useStaff(slug, role);
  // Covers both an empty list and data that hasn't come yet, so the card with its title appears
  // only once there is somebody to put in it.
  if (!staff?.length) return null;
  return (
    <Card title={title}>
      <View>
        {staff.map(({ user, isInherited, inheritedFrom }) => {
          // The name of the group that the role comes from, for an inherited role only. It stands
          // under the person's name and follows it in the spoken label, as "name, group"; when
          // undefined, `filter(Boolean)` drops it and no stray comma is left.
          const from = isInherited ? inheritedFrom?.name : undefined;
          return (
            <Pressable
              key={user.id}
              accessibilityRole="link"
              aria-label={[user.name, from].filter(Boolean).join(", ")}
              onPress={() => openPath(`/profil/${user.id}`)}
              style={({ pressed }) => [styles.person, pressed && styles.pressed]}
            >
              <Avatar user={user} size={32} />
              <View style={styles.texts}>
                <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
                  {user.name}
                </Text>
                {from && (
                  <Text numberOfLines={1} style={[styles.from, { color: theme.muted }]}>
                    {from}
                  </Text>
                )}
              </View>
            </Pressable>
          );
        })}
      </View>
    </Card>
  );
}

/**
 * `flex: 1` on `texts` gives the names the width left beside the avatar, within which
 * `numberOfLines` cuts a long one short.
 */
const styles = StyleSheet.create({
  person: { minHeight: 44, flexDirection: "row", alignItems: "center", gap: 10, paddingVertical: 4 },
  pressed: { opacity: 0.6 },
  texts: { flex: 1 },
  name: { fontSize: 15, fontWeight: "500" },
  from: { fontSize: 13, fontWeight: "400" },
});
