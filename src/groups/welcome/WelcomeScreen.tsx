/*
 * Greets a new account with its inviter, the groups recommended to it and ways onward.
 * `useWelcome` fetches the greeting once and keeps it, and each group becomes a `GroupRow` that
 * loads its own record. Apart from that, `useMarkSeen` reports on mount that the greeting was
 * shown, without waiting for the fetch. The links for finding more and the button to go on don't
 * depend on the answer, so they work while it loads or if it fails.
 */
import { useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { useQuery } from "@tanstack/react-query";
import { Stack } from "expo-router";
import { useApi } from "@/session/api/ApiContext";
import { useAuthMaybe } from "@/session/useAuth";
import { useMe, useShell } from "@/shell/useShell";
import { AvatarImage } from "@/ui/Avatar";
import { EDGE } from "@/ui/layout";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { Loader } from "@/ui/waiting/Loader";
import { GroupRow } from "./GroupRow";
import { welcomeMessages } from "./welcomeMessages";

/** Greets a new account, and leads on to its first groups. */
export function WelcomeScreen() {
  const theme = useTheme();
  const t = useT(welcomeMessages);
  const { unknown } = useT(commonMessages);
  const { openPath, dockSpace } = useShell();
  const { data: welcome, isPending } = useWelcome();
  useMarkSeen();

  // The rows hang on the inviter as well: an answer without one shows no recommended groups, even
  // if it lists some.
  const inviter = welcome?.inviter;
  // With `||` an empty name is replaced too, not just a missing one.
  const name = inviter?.name || unknown;
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title: t.title }} />
      <View style={styles.lead}>
        {inviter && (
          <View accessible style={styles.inviter}>
            <AvatarImage url={inviter.avatar.medium} size={48} />
            <Text style={[styles.name, { color: theme.text }]}>{t.invitedBy(name)}</Text>
          </View>
        )}
        <Text style={[styles.intro, { color: theme.text }]}>{t.intro}</Text>
      </View>
      {isPending && <Loader fill={false} />}
      <Section title={t.recommends(name)}>
        {inviter && welcome.groups.map((group) => <GroupRow key={group.id} group={group} />)}
      </Section>
      <Section title={t.findMore}>
        <NavRow icon="search-outline" label={t.search} onPress={() => openPath("/soeg")} />
        <NavRow icon="compass-outline" label={t.explore} onPress={() => openPath("/grupper")} />
      </Section>
      <Section>
        <ButtonRow label={t.continue} onPress={() => openPath("/feed")} />
      </Section>
    </ListScreen>
  );
}

function useWelcome() {
  const api = useApi();
  // With an infinite `staleTime` the cached answer doesn't go stale by age, so coming back to the
  // screen shows it without another request.
  return useQuery({
    queryKey: ["me", "welcome"],
    queryFn: async () => (await api.welcome()).data,
    staleTime: Infinity,
  });
}

/** Tells the server that the greeting has been seen: it greets an account once. */
function useMarkSeen(): void {
  const api = useApi();
  const auth = useAuthMaybe();
  // False as well while there is no account, so nothing is reported then.
  const isNew = useMe()?.welcome ?? false;
  // A ref, because noting it must not cause a render, and it has to outlast reruns of the effect.
  const told = useRef(false);
  const refresh = useLatest(() => auth?.refreshMe());
  useEffect(() => {
    if (!isNew || told.current) return;
    // Set before the request goes out: if the effect runs again while the answer is awaited, it
    // stops at the check above. A failure is dropped silently and the mark stays, so this mount
    // doesn't try twice, but a later one does while the account still carries the flag.
    told.current = true;
    // The stored account would greet again at the next start.
    api.welcomeSeen().then(refresh, () => {});
  }, [isNew, api, refresh]);
}

const styles = StyleSheet.create({
  lead: { gap: 16, marginHorizontal: 2 * EDGE, marginTop: 8, marginBottom: 24 },
  inviter: { flexDirection: "row", alignItems: "center", gap: 12 },
  name: { flex: 1, fontSize: 17, fontWeight: "600" },
  intro: { fontSize: 16, lineHeight: 23, fontWeight: "400" },
});
