/*
 * Builds the front page of the notification settings from two sources, the phone's push permission
 * and the account's preferences. The push section stands on its own, whatever becomes of the
 * preferences; below it comes a loader, a failure or the choices. The rows sum up what is set and
 * lead on to the pages where it is changed, but a group's override can be removed right here.
 */
import { useShell } from "@/shell/useShell";
import { useTabPush } from "@/shell/useTabPush";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { SwipeRow } from "@/ui/swipe/SwipeRow";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Loader } from "@/ui/waiting/Loader";
import type { GroupNotificationOverride, NotificationPreferences } from "../records";
import { CATEGORIES } from "./categories";
import { notificationSettingsMessages } from "./notificationSettingsMessages";
import { overridePath } from "./overridePath";
import { useNotificationPrefs, useRemoveGroupOverride } from "./preferences";
import { PushSection } from "./PushSection";
import { categorySummary, digestSummary, presetLabel, quietSummary } from "./summaries";
import { usePushPermission } from "./usePushPermission";

/** What the user is told about, and how. It is a page of the settings, which bring the title above it. */
export function NotificationSettingsScreen() {
  const t = useT(notificationSettingsMessages);
  const { dockSpace } = useShell();
  // Read here and not inside PushSection, because the footer in Choices needs the same answer.
  const permission = usePushPermission();
  const { data: account, error, refetch } = useNotificationPrefs();
  // The loader and the failure both require that there is no account, so a failed re-read leaves
  // the loaded choices in place. The comparison with false matters too: while the permission is
  // unknown it gives undefined, and nobody is told that push is off before that is known.
  return (
    <ListScreen dockSpace={dockSpace}>
      <PushSection {...permission} />
      {account && <Choices account={account} pushIsOff={permission.view?.granted === false} />}
      {!account && !error && <Loader label={t.loading} />}
      {!account && error && <LoadFailed error={error} onRetry={refetch} failed={{ title: t.loadFailed }} />}
    </ListScreen>
  );
}

/**
 * Gets an account that has already loaded, so the summaries need no case for a missing one.
 */
function Choices({ account, pushIsOff }: { account: NotificationPreferences; pushIsOff: boolean }) {
  const t = useT(notificationSettingsMessages);
  const push = useTabPush();
  return (
    <>
      <Section title={t.whatYouHear} footer={pushIsOff ? t.pushInactive : undefined}>
        {CATEGORIES.map((category) => (
          <NavRow
            key={category.id}
            label={t.category(category.id)}
            value={categorySummary(account, category, t)}
            onPress={() => push(`/indstillinger/kategori/${category.id}`)}
          />
        ))}
      </Section>
      <Section>
        <NavRow
          label={t.quietHours}
          value={quietSummary(account, t)}
          onPress={() => push("/indstillinger/stille-timer")}
        />
        <NavRow
          label={t.digest}
          value={digestSummary(account, t)}
          onPress={() => push("/indstillinger/opsummering")}
        />
      </Section>
      <Section title={t.groups} footer={t.groupsFooter}>
        {account.groupOverrides.map((override) => (
          <OverrideRow key={override.groupId} override={override} value={presetLabel(override, account, t)} />
        ))}
        <ButtonRow icon="add" label={t.addGroup} onPress={() => push("/indstillinger/vaelg-gruppe")} />
      </Section>
    </>
  );
}

/** A group that the user hears from in another way than the account says. */
function OverrideRow({ override, value }: { override: GroupNotificationOverride; value: string }) {
  const theme = useTheme();
  const t = useT(notificationSettingsMessages);
  const push = useTabPush();
  // A failure is caught inside this hook and told in a toast, which is why the promise can be
  // dropped below.
  const removeOverride = useRemoveGroupOverride();
  // The group may be missing while its override still exists. The row then has a general name and
  // can't be opened, but it can still be removed if can.remove allows it.
  const { group, can } = override;
  const remove = () => void removeOverride(override);
  // isAside is asked at the moment of the press, so a tap on a row that is swiped aside doesn't
  // open the page. The accessibility action offers the same removal to those who can't swipe.
  return (
    <SwipeRow
      right={can.remove ? { icon: "trash-outline", label: t.remove, color: theme.danger, run: remove } : null}
    >
      {(isAside) => (
        <NavRow
          label={group?.name ?? t.unknownGroup}
          value={value}
          disabled={!group}
          onPress={() => group && !isAside() && push(overridePath(group))}
          accessibilityActions={can.remove ? [{ name: "remove", label: t.remove }] : undefined}
          onAccessibilityAction={remove}
        />
      )}
    </SwipeRow>
  );
}
