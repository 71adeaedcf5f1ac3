/*
 * Chooses the buttons in a group's header by the viewer's standing in it. Active members get icons
 * for membership, notifications, sharing and search; others get a single button to join, accept an
 * invitation or withdraw a request, or none at all. Both sides share one `useMembership`, held by
 * the parent, whose `running` shows which action is under way. Where a group has questions,
 * joining goes through a sheet first.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { GroupBellIcon } from "@/notifications/preferences/GroupBellIcon";
import { GroupNotificationsSheet } from "@/notifications/preferences/GroupNotificationsSheet";
import { useShell } from "@/shell/useShell";
import { IconButton } from "@/ui/controls/IconButton";
import { Feather } from "@/ui/icons/Feather";
import { SearchIcon } from "@/ui/icons/SearchIcon";
import { useActionSheet } from "@/ui/sheets/ActionSheetProvider";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupMessages } from "../groupMessages";
import type { Group } from "../records";
import { searchMessages } from "../searchMessages";
import { ApplicationSheet } from "./ApplicationSheet";
import { HeaderButton } from "./HeaderButton";
import { ShareButton } from "./ShareButton";
import { useMembership } from "./useMembership";

interface Props {
  group: Group;
  routeRef: string;
}

/** What the viewer can do with the group: all that its members can, or how to become one. */
export function GroupActions({ group, routeRef }: Props) {
  const membership = useMembership(group, routeRef);
  // Only "active" counts as a member. Viewers who are pending or invited, or have no membership,
  // go to JoinActions, which tells them apart.
  return group.viewerMembership?.status === "active" ? (
    <MemberActions group={group} membership={membership} />
  ) : (
    <JoinActions group={group} membership={membership} />
  );
}

interface ActionsProps {
  group: Group;
  membership: ReturnType<typeof useMembership>;
}

function MemberActions({ group, membership }: ActionsProps) {
  const { text } = useTheme();
  const t = useT(groupMessages);
  const { searchGroup } = useT(searchMessages);
  const { openPath } = useShell();
  const showActions = useActionSheet();
  // Drops the promise, so that the action sheet gets a plain handler. Progress shows through
  // `running` instead.
  const leave = () => void membership.leave();
  const [notifying, setNotifying] = useState(false);
  return (
    <View style={styles.icons}>
      {group.can.leave && (
        <IconButton
          label={t.membership}
          busy={membership.running === "leave"}
          onPress={() =>
            showActions(undefined, [
              { text: t.leaveGroup, icon: "exit-outline", destructive: true, onPress: leave },
            ])
          }
        >
          <Feather name="user-check" size={18} color={text} />
        </IconButton>
      )}
      <IconButton label={t.notifications} onPress={() => setNotifying(true)}>
        <GroupBellIcon group={group} />
      </IconButton>
      <ShareButton group={group} />
      <IconButton label={searchGroup} onPress={() => openPath(`/soeg?gruppe=${group.id}`)}>
        <SearchIcon size={18} color={text} />
      </IconButton>
      <GroupNotificationsSheet group={group} open={notifying} onClose={() => setNotifying(false)} />
    </View>
  );
}

/**
 * The order of the checks matters: a pending request comes first, then the right to join, and only
 * then the choice of label and of how to join.
 */
function JoinActions({ group, membership }: ActionsProps) {
  const t = useT(groupMessages);
  const [applying, setApplying] = useState(false);
  const {
    viewerMembership,
    can,
    privacyLevel,
    requiresApproval,
    applicationQuestions: questions = [],
  } = group;
  const { running, join, leave } = membership;
  const status = viewerMembership?.status;

  // Stands before the check of `can.join`, so that a sent request stays visible even when the
  // viewer can't join. Pressing the button withdraws the request through the same `leave` that
  // members use.
  if (status === "pending") {
    return (
      <HeaderButton
        tone="warn"
        icon="time-outline"
        label={t.requestSent}
        busy={running === "leave"}
        disabled={!can.withdraw}
        onPress={() => void leave()}
      />
    );
  }
  if (!can.join) return null;
  const labels = () => {
    // An invitation decides the label before the privacy level does, so an invited viewer reads
    // "Accept invitation" for a public group too.
    if (status === "invited") return t.acceptInvitation;
    // Private and secret groups share the wording of a request; only a public group says "Join".
    return privacyLevel === "public_group" ? t.join : t.requestToJoin;
  };
  // Both are needed: with approval but no questions, or questions but no approval, the button
  // joins at once without the sheet.
  const asks = requiresApproval && questions.length > 0;
  return (
    <>
      <HeaderButton
        label={labels()}
        busy={running === "join"}
        onPress={() => (asks ? setApplying(true) : void join())}
      />
      <ApplicationSheet
        open={applying}
        groupId={group.id}
        questions={questions}
        pending={running === "join"}
        onClose={() => setApplying(false)}
        onSubmit={(answers, onSent) => {
          // Drops the draft and closes the sheet in one go. It is handed to `join` and not run
          // here, so the answers stay in the open sheet until `join` calls it.
          const joined = () => {
            onSent();
            setApplying(false);
          };
          void join(answers, joined);
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  icons: { flexDirection: "row", justifyContent: "flex-end", gap: 8 },
});
