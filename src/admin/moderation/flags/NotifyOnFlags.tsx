/*
 * Shows a switch for the viewer's own notices about reports in a group. The query reads their
 * membership into the cache, and the switch shows what is there. A change goes through a
 * RecordWriter, which patches that same cache entry and sends the setting, so both sides have to
 * use the same queryKey.
 */
import { useQuery } from "@tanstack/react-query";
import type { Group } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";
import type { Api } from "@/session/api/createApi";
import type { QueryKey } from "@/session/cache/keys";
import { oncePerUser } from "@/session/cache/oncePerUser";
import { queryClient } from "@/session/cache/queryClient";
import { RecordWriter } from "@/session/cache/RecordWriter";
import { useSelfId } from "@/session/useSelfId";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { useT } from "@/ui/text/localisation";
import { adminKey } from "../../frame/adminKey";
import { refused } from "../../frame/refused";
import type { Member } from "../../records";
import { moderationMessages } from "./moderationMessages";

/** Whether the viewer hears of what is reported. That belongs to their own membership: some moderate without one. */
export function NotifyOnFlags({ group: { slug, viewerMembership } }: { group: Group }) {
  const t = useT(moderationMessages);
  const api = useApi();
  const selfId = useSelfId();
  const isMember = !!viewerMembership;
  // Kept under "membership", apart from the "member" entries that useMember reads for the pages
  // about a member.
  const queryKey = adminKey(slug, "membership", selfId);
  const { data, error, isLoading } = useQuery({
    queryKey,
    queryFn: async () => (selfId === null ? null : (await api.member(slug, selfId)).data),
    enabled: isMember && selfId !== null,
  });
  if (selfId === null) return null;
  // A refused request counts as having no membership: the title stays, with an explanation in
  // place of the switch.
  if (!isMember || refused(error)) {
    return <Section title={t.notifyOnFlags} footer={t.notifyOnFlagsNoMembership} />;
  }
  // Until an answer is there the switch stands on, and it can't be pressed while the first one
  // loads.
  return (
    <Section footer={t.notifyOnFlagsHelp}>
      <SwitchRow
        label={t.notifyOnFlags}
        value={data?.notifyOnFlags ?? true}
        onChange={(notifyOnFlags) => writerOf(slug, queryKey, api).update({ notifyOnFlags })}
        failure={t.settingFailed}
        disabled={isLoading}
      />
    </Section>
  );
}

type Notice = Pick<Member, "notifyOnFlags">;

/**
 * The slug alone tells the writers apart, so changes to one group's setting share a writer between
 * renders.
 */
const writerOf = oncePerUser(
  (slug: string, queryKey: QueryKey, api: Api) =>
    new RecordWriter<Notice, Notice>(
      {
        // The cache may hold null, which the writer is given as undefined, the same as no entry.
        read: () => queryClient.getQueryData<Member | null>(queryKey) ?? undefined,
        patch: (notice) => {
          // An answer that was asked for before would bring the old setting back.
          void queryClient.cancelQueries({ queryKey });
          // With no member in the cache the value stays as it is, rather than becoming a record
          // with nothing but the setting.
          queryClient.setQueryData<Member | null>(queryKey, (member) => member && { ...member, ...notice });
        },
        // After a success the patched entry already holds what was sent, so only a failure reads
        // it again.
        settled: (failed) => {
          if (failed) void queryClient.invalidateQueries({ queryKey });
        },
      },
      async (notice) => {
        await api.updateMembership(slug, notice);
        return notice;
      },
      (notice) => notice,
    ),
  (slug) => slug,
);
