/*
 * Offers the one step that is open to the viewer of a group: to try loading it again, to join, to
 * ask, to accept an invitation, or none, with a word on why. What is shown follows from the group
 * as read and the viewer's membership in it. Joining runs through `submit`, which supplies the
 * button's state and the error line; a group that asks questions first is opened on its own page
 * instead.
 */
import { StyleSheet, View } from "react-native";
import { groupAddress } from "@/groups/groupAddress";
import { groupMessages } from "@/groups/groupMessages";
import { useGroup } from "@/groups/queries";
import type { Group } from "@/groups/records";
import { Button } from "@/ui/controls/Button";
import { Chip } from "@/ui/controls/Chip";
import { ErrorLine } from "@/ui/ErrorLine";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { eventMessages } from "../eventMessages";
import { useJoinGroup } from "@/groups/record/useJoinGroup";
import { welcomeMessages } from "@/groups/welcome/welcomeMessages";
import { announce } from "@/platform/spoken/announce";
import { useSubmit } from "@/ui/forms/useSubmit";
import { commonMessages } from "@/ui/text/commonMessages";

interface Props {
  slug: string;
  onOpenPath: (path: string) => void;
  /** The viewer is a member now, or has asked to be one. */
  onJoined: () => void;
}

/** Joins a group behind an event, or says why that can't be done here. */
export function JoinAction({ slug, onOpenPath, onJoined }: Props) {
  const theme = useTheme();
  const t = useT(groupMessages);
  const { cantJoinGroup } = useT(eventMessages);
  const { joinedGroup, requestSentTo } = useT(welcomeMessages);
  const { tryAgain } = useT(commonMessages);
  const { data: group, isError, isFetching, refetch } = useGroup(slug);
  const joinGroup = useJoinGroup();
  const { error, submit, stateOf } = useSubmit<"join">();

  // Once a group has been read it is used, even if a later reading fails. Before that, a failure
  // offers another try, and loading shows a disabled button that keeps the place.
  if (!group) {
    return isError ? (
      <Button size="small" label={tryAgain} busy={isFetching} onPress={() => void refetch()} />
    ) : (
      <Button size="small" label={t.join} disabled onPress={() => {}} />
    );
  }
  // The membership is looked at before the right to join, so that someone who is waiting for
  // approval sees that the request was sent and not that joining is impossible. Someone invited,
  // or without any membership, passes both checks.
  const status = group.viewerMembership?.status;
  if (status === "active") return null;
  if (status === "pending") return <Chip tone="warn" label={t.requestSent} />;
  if (!group.can.join) {
    return <Text style={[styles.text, { color: theme.muted }]}>{cantJoinGroup}</Text>;
  }
  // If joining fails, the error leaves this function before anything is announced or `onJoined` is
  // called, and `submit` has the text for it.
  const join = async () => {
    const joined = await joinGroup({ group });
    announce(joined === "asked" ? requestSentTo(group.name) : joinedGroup(group.name));
    // Whoever has only asked can't answer the event yet.
    if (joined === "member") onJoined();
  };
  // The answers are written on the group's own page.
  const asks = group.requiresApproval && group.applicationQuestions.length > 0;
  // Questions count only where approval is needed: a group that has some but lets people straight
  // in is joined from here.
  return (
    <View style={styles.action}>
      <Button
        size="small"
        label={t[joinLabel(group)]}
        {...stateOf("join")}
        onPress={() => (asks ? onOpenPath(groupAddress(slug)) : void submit("join", join, t.joinFailed))}
      />
      <ErrorLine text={error} style={styles.text} />
    </View>
  );
}

/**
 * An invitation goes before the privacy level, so an invited viewer of a closed group is asked to
 * accept, not to request. The result is a key of `groupMessages`, so each name returned here must
 * exist there.
 */
function joinLabel({ viewerMembership, privacyLevel }: Group): "join" | "acceptInvitation" | "requestToJoin" {
  if (viewerMembership?.status === "invited") return "acceptInvitation";
  return privacyLevel === "public_group" ? "join" : "requestToJoin";
}

const styles = StyleSheet.create({
  action: { alignItems: "flex-start", gap: 4, maxWidth: "100%" },
  text: { fontSize: 13, fontWeight: "400", flexShrink: 1 },
});
