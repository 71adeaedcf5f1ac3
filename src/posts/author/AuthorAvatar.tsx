/*
 * Picks one of three pictures for an author: the logo of an app, a neutral disc for an anonymous
 * author, or the person's own avatar. The first two return before `user` is looked at, so an
 * anonymous author stays a disc even when the person is known, and neither can be pressed.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { AppLogo } from "@/posts/card/AppLogo";
import type { Person } from "@/session/records";
import { Avatar } from "@/ui/Avatar";
import { Ionicons } from "@/ui/icons/Ionicons";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { ShownAuthor } from "./authorLabel";

interface AuthorAvatarProps {
  label: ShownAuthor;
  user: Person | null;
  size: number;
  onPress?: () => void;
}

export function AuthorAvatar({ label: { app, anon }, user, size, onPress }: AuthorAvatarProps) {
  const theme = useTheme();
  const { profile } = useT(commonMessages);
  if (app) return <AppLogo name={app.name} logoUrl={app.logoUrl} size={size} />;
  if (anon) {
    const circle = { width: size, height: size, borderRadius: size / 2, backgroundColor: theme.anonBg };
    return (
      <View aria-hidden style={[styles.disc, circle]}>
        <Ionicons name="person-remove-outline" size={size / 2} color={theme.anon} />
      </View>
    );
  }
  if (!onPress) return <Avatar user={user} size={size} />;
  return (
    <Pressable
      onPress={onPress}
      hitSlop={Math.max(LEAST_SLOP, (TARGET - size) / 2)}
      accessibilityRole="link"
      aria-label={user?.name || profile}
    >
      <Avatar user={user} size={size} />
    </Pressable>
  );
}

/**
 * Small avatars are widened to a target of 44: a size of 24 gets 10 on each side. From 32 upwards
 * the least slop of 6 holds.
 */
const LEAST_SLOP = 6;
const TARGET = 44;

const styles = StyleSheet.create({ disc: { alignItems: "center", justifyContent: "center" } });
