/*
 * Shows the group's open link in one of several states and runs the actions that change it.
 * `useOpenLink` gives two reads, the link's record and its address, and two ways to update them:
 * `takeIn` for what an answer has just told, `readAgain` for when that can't be relied on.
 * Creating and deleting use both, and `submit` tracks each action by name, so that only the row
 * concerned shows its state.
 */
import { StyleSheet } from "react-native";
import { groupMessages } from "@/groups/groupMessages";
import type { Group } from "@/groups/records";
import { copyText } from "@/platform/clipboard";
import { shareText } from "@/platform/share";
import { useApi } from "@/session/api/ApiContext";
import { useSubmit } from "@/ui/forms/useSubmit";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { Loader } from "@/ui/waiting/Loader";
import { inviteMessages } from "./inviteMessages";
import { useOpenLink } from "./useOpenLink";

interface Props {
  group: Pick<Group, "name">;
  slug: string;
}

/** The group's one link for everybody, which is made, handed on and deleted here. */
export function OpenLink({ group, slug }: Props) {
  const t = useT(inviteMessages);
  const common = useT(commonMessages);
  const { inviteTo } = useT(groupMessages);
  const api = useApi();
  const showToast = useToast();
  const { confirm } = useConfirm();
  const { link, address, takeIn, readAgain } = useOpenLink(slug);
  // Three names, since a retry, a creation and a deletion each have a row with a busy state of its
  // own.
  const { stateOf, submit } = useSubmit<"read" | "create" | "delete">();

  // A refused request is handled here, with a toast and a new read, so `submit` gets a failure
  // only if `takeIn` or `readAgain` fails in turn.
  const create = () =>
    api.createInviteLink(slug).then(
      ({ data }) => takeIn(data),
      () => {
        showToast(t.couldNotCreateLink);
        // It may have been made although the answer was lost.
        return readAgain();
      },
    );
  const remove = (id: number) =>
    api.revokeInviteLink(id).then(
      async () => {
        // First null, so that the deleted link is gone from the page before the slower question to
        // the server is answered.
        await takeIn(null);
        // Another administrator may have replaced it: then that one is open.
        await readAgain();
      },
      () => showToast(t.couldNotDeleteLink),
    );
  // Nothing is sent until the user confirms. The id is the one shown when the button was pressed.
  const askToRemove = (id: number) =>
    confirm(
      t.deleteLinkTitle,
      t.deleteLinkBody,
      common.delete,
      () => void submit("delete", () => remove(id), t.couldNotDeleteLink),
    );
  const copy = (text: string) =>
    copyText(text).then(
      () => showToast(t.copied),
      () => showToast(t.couldNotCopyLink),
    );

  // Undefined means not read yet, null that the group has no link, and an object that it has one.
  // The rows below tell the three apart, so a plain test for falsiness would offer to create a
  // link before the answer is known.
  const known = link.data;
  const url = address.data;
  // The first read that failed with nothing to show; an error beside earlier data doesn't count.
  // If the record was read but the address failed, this is `address`: a button to try again
  // replaces sharing and copying, while deleting, which needs only the id, remains. If both
  // failed, one press repeats the record's read.
  const unread = [link, address].find(({ data, error }) => data === undefined && error !== null);
  const isReading = stateOf("read").busy;
  // `isReading` keeps the button in its place during the repeat, even if the query has dropped its
  // error by then. Otherwise the row would vanish under the finger.
  const offersAgain = isReading || unread !== undefined;
  return (
    <Section
      title={t.openLink}
      footer={known ? `${t.openLinkHelp} ${t.joinCount(known.joinCount)}` : t.openLinkHelp}
      error={unread && !isReading ? t.couldNotFetchLink : null}
    >
      {offersAgain && (
        <ButtonRow
          label={common.tryAgain}
          busy={isReading}
          onPress={() => void submit("read", async () => unread?.refetch(), t.couldNotFetchLink)}
        />
      )}
      {known === undefined && !offersAgain && <Loader fill={false} style={styles.loader} />}
      {known === null && (
        <ButtonRow
          icon="link-outline"
          label={t.createLink}
          onPress={() => void submit("create", create, t.couldNotCreateLink)}
          {...stateOf("create")}
        />
      )}
      {known && !offersAgain && (
        <ButtonRow
          icon="share-outline"
          label={t.shareLink}
          disabled={!url}
          onPress={() => url && void shareText(url, inviteTo(group.name)).catch(() => {})}
        />
      )}
      {known && !offersAgain && (
        <ButtonRow
          icon="copy-outline"
          label={common.copy}
          disabled={!url}
          onPress={() => url && void copy(url)}
        />
      )}
      {known && (
        <ButtonRow
          icon="trash-outline"
          label={t.deleteLink}
          destructive
          onPress={() => askToRemove(known.id)}
          {...stateOf("delete")}
        />
      )}
    </Section>
  );
}

/** As high as the row that takes its place. */
const styles = StyleSheet.create({ loader: { paddingVertical: 4 } });
