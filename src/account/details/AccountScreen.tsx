/*
 * Shows the user's name, address and id, and leads to the pages where the account is changed or
 * deleted. Its own rows only navigate or display; they save nothing. The profile opens through the
 * shell's path, with a query that asks for editing, while the other pages are pushed on the
 * current tab.
 */
import { ExperimentsSection } from "@/posts/news/ExperimentsSection";
import { useMe, useShell } from "@/shell/useShell";
import { useTabPush } from "@/shell/useTabPush";
import { ListScreen } from "@/ui/rows/ListScreen";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { ValueRow } from "@/ui/rows/ValueRow";
import { useT } from "@/ui/text/localisation";
import { accountMessages } from "./accountMessages";

/** The settings page of the account itself: who it belongs to, how they sign in, and its end. */
export function AccountScreen() {
  const t = useT(accountMessages);
  const { dockSpace, openPath } = useShell();
  const push = useTabPush();
  const me = useMe();
  // Comes after the hooks, which must run in the same order on each render, also while there is no
  // user.
  if (!me) return null;
  // Only an explicit false offers to choose a password; if the field is missing, the row says
  // change.
  return (
    <ListScreen dockSpace={dockSpace}>
      <Section title={t.profileHeading}>
        {/* Below their labels, where they can be read whole however long they are. */}
        <NavRow
          label={t.name}
          hint={me.name ?? undefined}
          accessibilityHint={t.editName}
          onPress={() => openPath(`/profil/${me.id}?rediger=1`)}
        />
        <NavRow
          label={t.email}
          hint={me.email}
          accessibilityHint={t.changeEmail}
          onPress={() => push("/indstillinger/email")}
        />
        <ValueRow label={t.userId} value={String(me.id)} />
      </Section>
      <Section title={t.security}>
        <NavRow
          label={me.hasPassword === false ? t.choosePassword : t.changePassword}
          onPress={() => push("/indstillinger/adgangskode")}
        />
      </Section>
      <ExperimentsSection />
      <Section title={t.dangerZone} footer={t.deleteAccountHint}>
        <NavRow label={t.deleteAccount} onPress={() => push("/indstillinger/slet-konto")} />
      </Section>
    </ListScreen>
  );
}
