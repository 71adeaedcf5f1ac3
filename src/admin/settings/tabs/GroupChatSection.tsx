/*
 * Shows a group's chat either as a button that turns it on or, once it exists, as a switch that is
 * locked in the on position. Pressing the button asks for confirmation, then creates the chat and
 * puts the answer in the query cache.
 */
import { useGroupChat } from "@/groups/queries";
import type { Group } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";
import { conversationsKey, groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { useSubmit } from "@/ui/forms/useSubmit";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useT } from "@/ui/text/localisation";
import { tabsMessages } from "./tabsMessages";

/** The chat of all members, which is there for good once somebody has turned it on. */
export function GroupChatSection({ slug }: Pick<Group, "slug">) {
  const api = useApi();
  const t = useT(tabsMessages);
  const { data: chat } = useGroupChat(slug, true);
  const { running, submit } = useSubmit();
  const { confirm, sayFailed } = useConfirm();
  // A chat that hasn't loaded and one without a conversation both end up as null here, and so
  // count as not existing.
  const exists = (chat?.conversationId ?? null) !== null;
  // Without data there is no right to create either, so nothing is drawn while loading or after a
  // failed load.
  if (!exists && !chat?.can.create) return null;

  // The conversation list is only marked as out of date; its reload isn't waited for, so the
  // button isn't kept busy by it.
  const create = async () => {
    const { data } = await api.createGroupChat(slug);
    queryClient.setQueryData(groupKey(slug, "chat"), data);
    void queryClient.invalidateQueries({ queryKey: conversationsKey });
  };
  // The catch sits inside the submitted work, so a failure is told by `sayFailed` and `submit`
  // gets the empty text as its own.
  const turnOn = () =>
    confirm(
      t.groupChatOnTitle,
      t.groupChatOnBody,
      t.groupChatOn,
      () => void submit("save", () => create().catch(() => sayFailed(t.groupChatTurnOn)), ""),
      false,
    );
  return (
    <Section footer={t.groupChatHelp}>
      {exists ? (
        <SwitchRow label={t.groupChat} value disabled onChange={() => {}} />
      ) : (
        <ButtonRow label={t.groupChatTurnOn} busy={running !== null} onPress={turnOn} />
      )}
    </Section>
  );
}
