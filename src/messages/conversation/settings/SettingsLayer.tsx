/*
 * Connects the info sheet to the API, the local records and navigation. Muting and renaming happen
 * while the sheet stays open; everything that leads to another screen or sheet closes it first and
 * runs once it has been dismissed.
 */
import { router } from "expo-router";
import { useApi } from "@/session/api/ApiContext";
import { useAfterDismiss } from "@/ui/sheets/useAfterDismiss";
import type { Conversation } from "@/messages/records";
import { useLeaveConversation } from "@/messages/useLeaveConversation";
import { conversationsChanged, patchConversation, writeConversation } from "@/messages/writes";
import { ConversationInfoSheet } from "./ConversationInfoSheet";
import { useLeaveTo } from "@/shell/useLeaveTo";

interface SettingsLayerProps {
  open: boolean;
  conversation: Conversation;
  onClose: () => void;
  onReport: () => void;
  onOpenPath: (path: string) => void;
}

/** The settings of the conversation on screen. What leads elsewhere waits until the sheet has gone. */
export function SettingsLayer({ open, conversation, onClose, onReport, onOpenPath }: SettingsLayerProps) {
  const api = useApi();
  const out = useLeaveTo("/beskeder");
  const { after, onDismiss } = useAfterDismiss();
  const leave = useLeaveConversation(conversation, out);
  const { id, muted } = conversation;
  // Asks the owner to close, then leaves the action with useAfterDismiss. It depends on onDismiss
  // being passed to the sheet below; without that, the action would never be released.
  const closing = (action: () => void) => {
    onClose();
    after(action);
  };
  return (
    <ConversationInfoSheet
      open={open}
      conversation={conversation}
      onClose={onClose}
      onDismiss={onDismiss}
      onToggleMute={() => {
        // A refused change is taken back, and the button shows it.
        writeConversation(id, { muted: !muted }, () => api.setMuted(id, !muted)).catch(() => {});
      }}
      onRename={async (name) => {
        // A refused request throws here, so the local record stays untouched and the rejection
        // reaches the rename form, which shows the error. The record takes the server's answer,
        // not the typed name.
        const { data } = await api.rename(id, name);
        patchConversation(id, data);
        conversationsChanged();
      }}
      onAddParticipants={() => closing(() => router.push(`/beskeder/tilfoej?id=${id}`))}
      onOpenProfile={(userId) => closing(() => onOpenPath(`/profil/${userId}`))}
      onOpenGroup={(slug) => closing(() => onOpenPath(`/grupper/${slug}`))}
      onReport={() => closing(onReport)}
      onLeave={() => closing(leave)}
    />
  );
}
