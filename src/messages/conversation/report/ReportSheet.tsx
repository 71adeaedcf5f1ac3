import { useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { dmMessages } from "@/messages/dmMessages";
import { firstName } from "@/messages/names";
import type { Conversation, ReportResult } from "@/messages/records";
import { dropConversation } from "@/messages/writes";
import type { Person } from "@/session/records";
import { Button } from "@/ui/controls/Button";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Sheet } from "@/ui/sheets/Sheet";
import { LiveRegion } from "@/ui/LiveRegion";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { ReportForm } from "./ReportForm";
import { useLeaveTo } from "@/shell/useLeaveTo";
import { useToast } from "@/ui/toast";
import { useLatest } from "@/ui/useLatest";

interface ReportSheetProps {
  open: boolean;
  /** Whom the user wants to report; null when they are still to say. */
  person: Person | null;
  conversation: Conversation;
  onClose: () => void;
}

/** A report that the server has. */
export interface SentReport {
  person: Person;
  result: ReportResult;
  /** Whose administrators have it; null for the service's staff. */
  group: string | null;
}

/** Reports somebody in a conversation: to the administrators of a group that both are in, or to the service's staff. */
export function ReportSheet({ open, person, conversation, onClose }: ReportSheetProps) {
  const t = useT(dmMessages);
  const toast = useToast();
  const leave = useLeaveTo("/beskeder");
  const [sent, setSent] = useState<SentReport | null>(null);
  const settle = (report: SentReport | null) => {
    onClose();
    setSent(null);
    if (!report?.result.blocked && !report?.result.declined) return;
    // With somebody who is blocked, there is no conversation any more.
    dropConversation(conversation.id);
    leave();
  };
  const close = () => settle(sent);
  // The sheet may have been closed while the report was on its way.
  const taken = useLatest((report: SentReport) => {
    if (open) return setSent(report);
    toast(t.reportThanks);
    settle(report);
  });
  return (
    <Sheet open={open} onClose={close} holdsText maxHeightRatio={0.85}>
      <LiveRegion style={styles.region}>
        {sent && (
          <ScrollView alwaysBounceVertical={false}>
            <Thanks {...sent} onClose={close} />
          </ScrollView>
        )}
      </LiveRegion>
      {!sent && (
        // Each opening begins anew.
        <ReportForm
          key={`${open} ${person?.id}`}
          person={person}
          conversation={conversation}
          onSent={taken}
        />
      )}
    </Sheet>
  );
}

function Thanks({ person, result, group, onClose }: SentReport & { onClose: () => void }) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const locale = useLocale();
  const seenBy = group === null ? t.reportSeenByStaff : t.reportSeenBy(group);
  const blocked = result.blocked ? t.alsoBlocked(firstName(person, locale)) : "";
  return (
    <View style={styles.thanks}>
      <Ionicons name="checkmark-circle" size={48} color={theme.primary} />
      <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
        {t.reportThanks}
      </Text>
      <Text style={[styles.text, { color: theme.muted }]}>{seenBy + blocked}</Text>
      <Button label={t.done} onPress={onClose} style={styles.done} />
    </View>
  );
}

const styles = StyleSheet.create({
  region: { flexShrink: 1 },
  thanks: { alignItems: "center", gap: 8, padding: 24 },
  title: { fontSize: 20, fontWeight: "700", textAlign: "center" },
  text: { fontSize: 15, lineHeight: 21, fontWeight: "400", textAlign: "center" },
  done: { alignSelf: "stretch", marginTop: 12 },
});
