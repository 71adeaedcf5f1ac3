/*
 * Takes a reason, and for a suspension a number of days, and then suspends, expels or bans a
 * member. The form is mounted only once the member is known. Before a removal it loads which other
 * groups the person would leave too, shows and announces that, and holds back saving while it
 * loads. On saving, that preview is checked again first, then the request is sent through
 * sendOnce, and its promise goes to useAfterDecision.
 */
import { useQuery } from "@tanstack/react-query";
import { Stack } from "expo-router";
import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import { announce } from "@/platform/spoken/announce";
import { useApi } from "@/session/api/ApiContext";
import { createSendOnce } from "@/session/api/sendOnce";
import { useShell } from "@/shell/useShell";
import { ErrorLine } from "@/ui/ErrorLine";
import { useForm } from "@/ui/forms/useForm";
import { EDGE } from "@/ui/layout";
import { FieldRow } from "@/ui/rows/FieldRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { Loader } from "@/ui/waiting/Loader";
import { previewMessage, stillSo } from "../frame/stillSo";
import { Waiting } from "../frame/Waiting";
import type { Member } from "../records";
import { audienceMessages } from "../settings/audienceMessages";
import { memberPageMessages } from "./memberPageMessages";
import { useAfterDecision, useMember } from "./queries";
import { banDays, type Sanction } from "./sanctions";

interface Props {
  slug: string;
  userId: number;
  sanction: Sanction;
}

/** Suspends, expels or bans a member, with a reason. */
export function SanctionScreen({ slug, userId, sanction }: Props) {
  // The name isn't known yet while waiting, so an empty one is passed and only the title is used.
  const { title } = useT(memberPageMessages).sanction(sanction, "");
  const { ref, member, wait } = useMember(slug, userId);
  if (!member) return <Waiting title={title} {...wait} />;
  return <SanctionForm slug={ref} member={member} sanction={sanction} />;
}

interface FormProps extends Pick<Props, "slug" | "sanction"> {
  member: Member;
}

function SanctionForm({ slug, member: { user }, sanction }: FormProps) {
  const t = useT(memberPageMessages);
  const { unknown } = useT(commonMessages);
  const api = useApi();
  const { dockSpace } = useShell();
  const afterDecision = useAfterDecision(slug, user.id);
  // Both expelling and banning for good count as removal: they have no number of days, and they
  // bring up the note on other groups.
  const isRemoval = sanction !== "suspender";
  const name = user.name || unknown;
  const { title, text, confirm } = t.sanction(sanction, name);
  const { changedMeanwhile } = useT(audienceMessages);
  const { isLoading, note, check } = useRemovalNote(slug, user.id, name, isRemoval);

  // Who is gone already can't be expelled again.
  const [sendOnce] = useState(() => createSendOnce<object, Partial<Member>>());
  // The check comes first, so that if it throws, nothing is sent. A suspension is sent as a ban
  // with an end: "suspender" with 14 days calls api.ban with 14, a permanent ban calls it with
  // null, and "bortvis" alone uses api.expel. An answer without data gives an empty object, so
  // afterDecision still gets an object to work with.
  const impose = async (reason: string, untilDays: number | null) => {
    await check();
    const send = async (_: object, key: string) => {
      const sent =
        sanction === "bortvis"
          ? api.expel(slug, user.id, reason, key)
          : api.ban(slug, user.id, reason, untilDays, key);
      return (await sent).data ?? {};
    };
    return sendOnce({ reason, untilDays }, { send });
  };
  const form = useForm({
    from: { days: "14", reason: "" },
    // A reason of spaces alone doesn't count. A removal waits for the preview to load, but not for
    // it to succeed: after a failure the note says that the other groups are unknown, and saving
    // is possible. A suspension needs days that banDays accepts, so "14" passes and "0" doesn't.
    valid: ({ days, reason }) => reason.trim() !== "" && (isRemoval ? !isLoading : banDays(days) !== null),
    onSave: ({ days, reason }) => afterDecision(impose(reason.trim(), isRemoval ? null : banDays(days))),
    failed: (failure) => previewMessage(failure, changedMeanwhile, t.actionFailed),
    label: confirm,
  });
  const { days, reason } = form.values;
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title }} />
      <Section footer={note ? `${text}\n\n${note}` : text}>
        {!isRemoval && (
          <FieldRow
            label={t.numberOfDays}
            value={days}
            onChangeText={(typed) => form.change({ days: typed })}
            keyboardType="number-pad"
            error={banDays(days) === null ? t.daysRange : undefined}
          />
        )}
        <FieldRow
          multiline
          label={t.reason}
          value={reason}
          onChangeText={(typed) => form.change({ reason: typed })}
          placeholder={t.reasonPlaceholder}
          autoFocus={isRemoval}
        />
      </Section>
      <ErrorLine text={form.error} style={styles.error} />
      {isLoading && <Loader fill={false} />}
    </ListScreen>
  );
}

/** Which other groups somebody leaves who is removed from this one. It is asked anew each time, and only once. */
function useRemovalNote(slug: string, userId: number, name: string, enabled: boolean) {
  const t = useT(memberPageMessages);
  const api = useApi();
  // Without retries a failure shows at once and doesn't keep the form waiting. With a gcTime of 0
  // the answer is dropped when the form closes, so the next one doesn't begin with an old list.
  // For a suspension the query is disabled and isLoading stays false.
  const { data, isLoading, isError, refetch } = useQuery({
    queryKey: ["removal-preview", slug, userId],
    queryFn: async () =>
      ((await api.removalPreview(slug, userId)).data?.alsoLeaves ?? []).map((group) => group.name),
    enabled,
    retry: false,
    gcTime: 0,
  });
  // An empty list gives no note, as there is nothing to warn of.
  const also = data?.length ? t.removalAlso(name, data) : null;
  const note = isError ? t.removalUnknown(name) : also;
  // The note appears after the form is already on screen, so it is spoken too; the effect runs
  // again only when its text changes.
  useEffect(() => {
    if (note) announce(note);
  }, [note]);
  // An empty list is truthy in JavaScript, so it is compared as well, and a group that has been
  // added since can be noticed. Without data, after a failed preview or for a suspension, there is
  // nothing to compare and the check passes.
  return { isLoading, note, check: async () => data && stillSo(data, refetch) };
}

const styles = StyleSheet.create({ error: { marginHorizontal: EDGE + 16, fontSize: 15, lineHeight: 21 } });
