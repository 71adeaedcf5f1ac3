import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import type { Group } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";
import { queryClient } from "@/session/cache/queryClient";
import { WriteChain } from "@/session/cache/WriteChain";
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
  const [chain] = useState(() => new WriteChain());
  const isMember = !!viewerMembership;
  const queryKey = adminKey(slug, "membership", selfId);
  const { data, error, isLoading } = useQuery({
    queryKey,
    queryFn: async () => (selfId === null ? null : (await api.member(slug, selfId)).data),
    enabled: isMember && selfId !== null,
  });
  if (selfId === null) return null;
  if (!isMember || refused(error)) {
    return <Section title={t.notifyOnFlags} footer={t.notifyOnFlagsNoMembership} />;
  }
  const save = async (notifyOnFlags: boolean) => {
    const { answer, isNewest } = chain.add(() => api.updateMembership(slug, { notifyOnFlags }));
    await answer;
    if (!isNewest()) return;
    queryClient.setQueryData<Member | null>(queryKey, (member) => member && { ...member, notifyOnFlags });
  };
  return (
    <Section footer={t.notifyOnFlagsHelp}>
      <SwitchRow
        label={t.notifyOnFlags}
        value={data?.notifyOnFlags ?? true}
        onChange={save}
        failure={t.settingFailed}
        disabled={isLoading}
      />
    </Section>
  );
}
