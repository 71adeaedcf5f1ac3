/*
 * Carries out joining, applying and leaving, and tells which of them is under way. Both actions
 * end in `run`, which sets `running`, reports a failure and then clears it. Leaving takes a longer
 * path: a preview of the sub-groups affected, a question to the user, and only on a yes the
 * request itself.
 */
import { useNavigation } from "expo-router";
import { useState } from "react";
import { audienceMessages } from "@/admin/settings/audienceMessages";
import { showAlert } from "@/platform/alert";
import { useApi } from "@/session/api/ApiContext";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { serverMessage } from "@/session/api/serverMessage";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { groupMessages } from "../groupMessages";
import { listNames } from "../listNames";
import type { Group } from "../records";
import { afterOwnMembershipChange } from "@/groups/record/readAgain";
import { leaveGroup } from "@/groups/record/leaveGroup";
import { useJoinGroup } from "@/groups/record/useJoinGroup";

/**
 * Null also while the question about leaving stands open.
 */
type Running = "join" | "leave" | null;

/** Joining, applying to and leaving a group. `routeRef` is what the route calls the group: its slug, or its id. */
export function useMembership(group: Group, routeRef: string) {
  const { slug, name, can, privacyLevel } = group;
  const api = useApi();
  const joinGroup = useJoinGroup();
  const navigation = useNavigation();
  const t = useT(groupMessages);
  const audience = useT(audienceMessages);
  const { cancel, tryAgainDot } = useT(commonMessages);
  const [running, setRunning] = useState<Running>(null);

  const refresh = () => afterOwnMembershipChange(slug, routeRef);

  // `work` has already started when it gets here. Its rejection is handled inside, so `running` is
  // cleared on either outcome. `NoLongerWanted` raises no alert but still leads to a refresh,
  // which isn't waited for.
  const run = async (action: Running, work: Promise<unknown>, failed: string) => {
    setRunning(action);
    await work.catch((error: unknown) => {
      if (!(error instanceof NoLongerWanted)) showAlert(failed, serverMessage(error, tryAgainDot));
      // It may have arrived without an answer.
      void refresh();
    });
    setRunning(null);
  };

  // The refresh is chained to the request, so `running` stays "leave" until the group has been
  // read again.
  const leave = () =>
    run("leave", leaveGroup(api, slug).then(refresh), can.withdraw ? t.withdrawFailed : t.leaveFailed);

  // Null means that the preview failed, and the question then says so. An empty list adds nothing,
  // and names are joined into one sentence.
  const askToLeave = (alsoLeaves: string[] | null) => {
    const also = () => {
      if (!alsoLeaves) return `\n\n${audience.alsoLeavesUnknown}`;
      if (alsoLeaves.length === 0) return "";
      return `\n\n${audience.alsoLeaves(listNames(alsoLeaves, audience.and))}`;
    };
    const [title, text, button] = can.withdraw
      ? [t.withdrawTitle, t.withdrawBody(name), t.withdraw]
      : [t.leaveTitle, t.leaveBody(name), t.leaveGroup];
    showAlert(title, text + also(), [
      { text: cancel, style: "cancel" },
      { text: button, style: "destructive", onPress: () => void leave() },
    ]);
  };

  return {
    running,
    join: (answers?: Record<string, string>, onJoined?: () => void) =>
      run(
        "join",
        joinGroup({ group, answers, onArrived: onJoined }),
        privacyLevel === "public_group" ? t.joinFailed : t.requestFailed,
      ),
    /** Asks first, and tells which sub-groups the user leaves too; a request to join is taken back the same way. */
    leave: async () => {
      // Taking back a request needs no preview, so the question comes at once.
      if (can.withdraw) return askToLeave([]);
      setRunning("leave");
      // An answer without `data` counts as no sub-groups; only a failed call gives null.
      const alsoLeaves = await api.leavePreview(slug).then(
        ({ data }) => (data?.alsoLeaves ?? []).map((subGroup) => subGroup.name),
        () => null,
      );
      // Cleared before the question, since the user may cancel; a yes sets it again through `run`.
      setRunning(null);
      // The user may have gone on to another screen.
      if (navigation.isFocused()) askToLeave(alsoLeaves);
    },
  };
}
