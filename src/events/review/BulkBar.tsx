import { StyleSheet, View } from "react-native";
import { Button } from "@/ui/controls/Button";
import { useT } from "@/ui/text/localisation";
import { inviteOnlyMessages } from "../inviteOnlyMessages";
import { Tick } from "./Tick";

interface Props {
  /** How many people are ticked. */
  count: number;
  /** All who are listed are. */
  all: boolean;
  /** What is being decided: about those who are ticked, or something else. */
  running: "approve" | "other" | null;
  onToggleAll: (all: boolean) => void;
  onApprove: () => void;
  onDecline: () => void;
}

/** Answers everybody who is ticked at once. */
export function BulkBar({ count, all, running, onToggleAll, onApprove, onDecline }: Props) {
  const t = useT(inviteOnlyMessages);
  return (
    <View style={styles.bar}>
      <View style={styles.all}>
        <Tick label={t.selectAll} labelled ticked={all} onPress={() => onToggleAll(!all)} />
      </View>
      <Button
        label={t.approveSelected(count)}
        busy={running === "approve"}
        disabled={count === 0 || running === "other"}
        onPress={onApprove}
        style={styles.button}
      />
      <Button
        variant="secondary"
        label={t.declineSelected(count)}
        disabled={count === 0 || running !== null}
        onPress={onDecline}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  all: { flexDirection: "row", width: "100%" },
  button: { flexGrow: 1 },
});
