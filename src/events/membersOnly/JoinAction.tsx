import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { groupAddress } from "@/groups/groupAddress";
import { groupMessages } from "@/groups/groupMessages";
import { useGroup } from "@/groups/queries";
import type { Group } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { Button } from "@/ui/controls/Button";
import { Chip } from "@/ui/controls/Chip";
import { ErrorLine } from "@/ui/ErrorLine";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { eventMessages } from "../eventMessages";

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
  const { data: group } = useGroup(slug);
  const { state, join } = useJoin(slug, onJoined);

  const status = group?.viewerMembership?.status;
  if (status === "active") return null;
  if (status === "pending") return <Chip tone="warn" label={t.requestSent} />;
  if (group && !group.can.join) {
    return <Text style={[styles.text, { color: theme.muted }]}>{cantJoinGroup}</Text>;
  }
  // The answers are written on the group's own page.
  const asks = !!group?.requiresApproval && group.applicationQuestions.length > 0;
  return (
    <View style={styles.action}>
      <Button
        size="small"
        label={t[joinLabel(group)]}
        disabled={!group}
        busy={state === "busy"}
        onPress={() => (asks ? onOpenPath(groupAddress(slug)) : void join())}
      />
      <ErrorLine text={state === "failed" && t.joinFailed} style={styles.text} />
    </View>
  );
}

function joinLabel(group: Group | undefined): "join" | "acceptInvitation" | "requestToJoin" {
  if (group?.viewerMembership?.status === "invited") return "acceptInvitation";
  return group && group.privacyLevel !== "public_group" ? "requestToJoin" : "join";
}

function useJoin(slug: string, onJoined: () => void) {
  const api = useApi();
  const [state, setState] = useState<"rest" | "busy" | "failed">("rest");
  const join = async () => {
    setState("busy");
    const joined = await api.joinGroup(slug).then(
      () => true,
      () => false,
    );
    if (!joined) return setState("failed");
    void queryClient.invalidateQueries({ queryKey: ["groups"] });
    await queryClient.invalidateQueries({ queryKey: groupKey(slug) });
    onJoined();
    setState("rest");
  };
  return { state, join };
}

const styles = StyleSheet.create({
  action: { alignItems: "flex-start", gap: 4 },
  text: { fontSize: 13, fontWeight: "400", flexShrink: 1 },
});
