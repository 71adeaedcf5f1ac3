/*
 * Lets the user choose which events of a group to hear about, whether it is part of the digest
 * and, if asked for, through which channels. The group's own choices form a draft, and `resolve`
 * fills its gaps from the account's defaults for display. Each control passes `change` a function
 * from the old draft to the new one. `useDraft` shows the result at once, saves it, and returns to
 * the stored settings when the newest save has ended.
 */
import { useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { groupMessages } from "@/groups/groupMessages";
import type { GroupReference } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { EDGE } from "@/ui/layout";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Loader } from "@/ui/waiting/Loader";
import type { GroupOverrideDraft } from "@/notifications/records";
import {
  accountDefaults,
  draftFrom,
  INHERIT,
  resolve,
  summaryOf,
  SWITCHES,
  withSwitch,
} from "./groupOverride";
import { useNotificationPrefs } from "./preferences";
import { changeGroupOverride, overrideOf } from "./prefsWrites";

const CHANNELS = ["pushOverride", "emailOverride"] as const;
/**
 * `null` is a choice too: the group then has no setting of its own for the channel. It must stay
 * apart from `false`, which is why `selected` compares with `===`.
 */
const CHANNEL_CHOICES = [null, true, false];

interface Props {
  group: Pick<GroupReference, "id" | "slug">;
  /** Offers push and e-mail apart from the account's choice. */
  channels?: boolean;
}

/** When the user hears from one group. */
export function GroupNotificationsBody({ group, channels = false }: Props) {
  const t = useT(groupMessages);
  const { data: account, error, refetch } = useNotificationPrefs();
  const { draft, change } = useDraft(group);

  // An error takes the place of the controls only when there are no preferences to show; with some
  // loaded, a failed refetch leaves them usable.
  if (!account) {
    return error ? (
      <LoadFailed error={error} onRetry={refetch} failed={{ title: t.settingsLoadFailed }} />
    ) : (
      <Loader fill={false} label={t.loadingSettings} />
    );
  }
  const override = overrideOf(account, group);
  // A group without an override has no rights to ask, so the comparison is false and the controls
  // stay enabled. Only an explicit `false` locks them.
  const disabled = override?.can.update === false;
  const defaults = accountDefaults(account);
  // The switches show this resolved state, while the channel rows compare with `draft` itself,
  // where "not chosen" can still be seen.
  const now = resolve(draft, defaults);
  return (
    <>
      <Question text={t.whenQuestion} />
      <Section footer={summaryOf(draft, defaults) === "lydloes" ? t.mutedStatus : undefined}>
        {SWITCHES.map(({ field, key }) => (
          <SwitchRow
            key={key}
            label={t.toggleLabel(key)}
            hint={t.toggleHint(key)}
            value={now[key]}
            disabled={disabled}
            onChange={(on) => change((kept) => withSwitch(kept, field, on))}
          />
        ))}
      </Section>
      <Question text={t.digestQuestion} />
      <Section>
        <SwitchRow
          label={t.digestLabel}
          value={now.digest}
          disabled={disabled}
          onChange={(on) => change((kept) => withSwitch(kept, "digestOverride", on))}
        />
      </Section>
      {channels &&
        CHANNELS.map((field) => (
          <Section key={field} title={t.channel(field)}>
            {CHANNEL_CHOICES.map((value) => (
              <ChoiceRow
                key={String(value)}
                label={t.channelChoice(value)}
                selected={draft[field] === value}
                disabled={disabled}
                onPress={() => change((kept) => ({ ...kept, [field]: value }))}
              />
            ))}
          </Section>
        ))}
      {override?.can.remove && (
        <Section>
          <ButtonRow label={t.reset} onPress={() => change(() => INHERIT)} />
        </Section>
      )}
    </>
  );
}

/** The group's settings as the user last wanted them; those of the server once the last save of this editor has ended. */
function useDraft(group: Props["group"]) {
  const api = useApi();
  const { data: account } = useNotificationPrefs();
  const { sayFailed } = useConfirm();
  const { settingNotSaved } = useT(groupMessages);
  // Set only while a save is under way; `null` means that the stored settings are shown.
  const [held, setHeld] = useState<GroupOverrideDraft | null>(null);
  // The number of the latest change. It is a ref so that a save that ends later reads the present
  // number and not the one of its own drawing.
  const newest = useRef(0);

  const draft = held ?? draftFrom(overrideOf(account, group));
  // With two quick changes, numbered 1 and 2, the end of save 1 finds `newest` at 2 and does
  // nothing. The end of save 2 lets go of the draft and reports a failure, if there was one.
  const change = async (wanted: (draft: GroupOverrideDraft) => GroupOverrideDraft) => {
    newest.current += 1;
    const own = newest.current;
    setHeld(wanted(draft));
    // The function itself is handed over, not the finished draft. A rejection with
    // `NoLongerWanted` isn't counted as a failure, so the user hears nothing of it.
    const failed = await changeGroupOverride(api, group, wanted).then(
      () => false,
      (error: unknown) => !(error instanceof NoLongerWanted),
    );
    // Without this, an earlier save that ends would drop the draft, and the controls would jump
    // back while a newer one is still running.
    if (own !== newest.current) return;
    // Happens after a failure too, so the controls go back to the stored settings before the
    // message appears.
    setHeld(null);
    if (failed) sayFailed(settingNotSaved);
  };
  return { draft, change: (wanted: Parameters<typeof change>[0]) => void change(wanted) };
}

function Question({ text }: { text: string }) {
  const { text: color } = useTheme();
  return (
    <Text accessibilityRole="header" style={[styles.question, { color }]}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  question: { marginHorizontal: EDGE + 16, marginBottom: 8, fontSize: 16, fontWeight: "600" },
});
