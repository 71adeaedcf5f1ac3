/*
 * Shows a sheet with a conversation's title, its people and the actions open to the user. The
 * outer component keeps opening and closing to itself and hands everything else to the content,
 * which draws from the conversation record and reports each press through a callback. The only
 * state held here is whether the title has given way to the rename form. Which actions appear is
 * decided by the conversation's "can" flags, so a change to the record changes the buttons without
 * further work here.
 */
import { useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { dmMessages } from "@/messages/dmMessages";
import { conversationTitle } from "@/messages/names";
import type { Conversation } from "@/messages/records";
import { otherUsers } from "@/messages/titleUsers";
import { Pressable } from "@/platform/Pressable";
import { ConversationAvatar } from "@/ui/Avatar";
import { Ionicons } from "@/ui/icons/Ionicons";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { Sheet } from "@/ui/sheets/Sheet";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { PeopleSections } from "./PeopleSections";
import { RenameForm } from "./RenameForm";
import { RoundAction } from "./RoundAction";

interface ConversationInfoSheetProps {
  open: boolean;
  conversation: Conversation;
  onClose: () => void;
  /**
   * Goes straight to the sheet, apart from onClose: the owner can hold back an action until this
   * is called.
   */
  onDismiss: () => void;
  onToggleMute: () => void;
  /** Null takes the name away. Fails when it wasn't saved. */
  onRename: (name: string | null) => Promise<void>;
  onAddParticipants: () => void;
  onOpenProfile: (userId: number) => void;
  onOpenGroup: (slug: string) => void;
  onReport: () => void;
  onLeave: () => void;
}

/** Whom a conversation is with, and what can be set about it. */
export function ConversationInfoSheet({ open, onClose, onDismiss, ...content }: ConversationInfoSheetProps) {
  return (
    <Sheet open={open} onClose={onClose} onDismiss={onDismiss} maxHeightRatio={0.88}>
      {/* A sheet that opens again begins with the title, also when it was closed over the form. */}
      <Info key={String(open)} {...content} />
    </Sheet>
  );
}

/**
 * The content gets neither "open" nor a way to close the sheet. An action that has to close it
 * first does so in the callback that the owner passes in.
 */
type InfoProps = Omit<ConversationInfoSheetProps, "open" | "onClose" | "onDismiss">;

function Info(props: InfoProps) {
  const { conversation } = props;
  const t = useT(dmMessages);
  const common = useT(commonMessages);
  // Only the form's onDone sets this back to false, both when the user cancels and when a save is
  // through. A failed save leaves it true, so the form stays with what was typed.
  const [renaming, setRenaming] = useState(false);
  // A flag that is false removes its control altogether instead of disabling it. Without
  // can.rename, both the pencil button and the press on the title are gone.
  const { can, isGroup, muted } = conversation;
  // Undefined when there is nobody else, as in a conversation with oneself. The profile button
  // therefore checks for it as well as for isGroup before it reads the id.
  const [other] = otherUsers(conversation);
  // Shared by the title and the pencil button. The button stays on screen beside the open form,
  // where another press sets true again and changes nothing.
  const rename = () => setRenaming(true);
  return (
    <ScrollView keyboardShouldPersistTaps="handled" alwaysBounceVertical={false}>
      <View style={styles.head}>
        <ConversationAvatar c={conversation} size={76} />
        {renaming ? (
          <RenameForm name={conversation.name} onRename={props.onRename} onDone={() => setRenaming(false)} />
        ) : (
          <>
            <Title conversation={conversation} onRename={can.rename ? rename : null} />
            <Subtitle conversation={conversation} onOpenGroup={props.onOpenGroup} />
          </>
        )}
        <View style={styles.actions}>
          {!isGroup && other && (
            <RoundAction
              icon="person-circle-outline"
              label={common.profile}
              onPress={() => props.onOpenProfile(other.id)}
            />
          )}
          {can.rename && <RoundAction icon="pencil-outline" label={t.rename} onPress={rename} />}
          {can.mute && (
            <RoundAction
              icon={muted ? "notifications-off" : "notifications-off-outline"}
              label={muted ? t.mutedOn : t.mute}
              selected={muted}
              onPress={props.onToggleMute}
            />
          )}
        </View>
      </View>
      <PeopleSections
        conversation={conversation}
        onAddParticipants={props.onAddParticipants}
        onOpenProfile={props.onOpenProfile}
        onOpenGroup={props.onOpenGroup}
      />
      <Section>
        {can.report && (
          <ButtonRow icon="flag-outline" label={common.report} destructive onPress={props.onReport} />
        )}
        {can.leave && (
          <ButtonRow icon="exit-outline" label={t.leaveTheConversation} destructive onPress={props.onLeave} />
        )}
      </Section>
    </ScrollView>
  );
}

/**
 * Draws the title, which is also a button when onRename is given. Null stands for a user who may
 * not rename.
 */
function Title({ conversation, onRename }: { conversation: Conversation; onRename: (() => void) | null }) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const title = conversationTitle(conversation, useLocale());
  const text = (
    <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
      {title}
    </Text>
  );
  // Without the right to rename, the bare header is returned, so that screen readers aren't
  // offered a button that does nothing.
  if (!onRename) return text;
  return (
    <Pressable
      onPress={onRename}
      accessibilityRole="button"
      aria-label={t.renameConversation}
      style={styles.rename}
    >
      {text}
      <Ionicons name="pencil" size={16} color={theme.muted} />
    </Pressable>
  );
}

interface SubtitleProps {
  conversation: Conversation;
  onOpenGroup: (slug: string) => void;
}

/**
 * Says in one line what kind of conversation this is. The order of the checks matters: a group's
 * own chat comes first and is a link to that group, and only then do the plain texts for other
 * group conversations, notes to oneself and shared groups get their turn.
 */
function Subtitle({ conversation, onOpenGroup }: SubtitleProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  // The shared groups can be absent from the record; the empty default lets the code below read
  // the first one and the length without a check.
  const { group, isGroup, isSelfConversation, participantCount, sharedGroups = [] } = conversation;
  if (group) {
    return (
      <Pressable accessibilityRole="link" onPress={() => onOpenGroup(group.slug)} style={styles.link}>
        <Text style={[styles.subtitle, { color: theme.primary }]}>{t.groupChatFor(group.name)}</Text>
      </Pressable>
    );
  }
  // For two people with one shared group the line names it; with three shared groups it gives only
  // the number, 3. With none it is empty.
  const text = () => {
    if (isGroup) return t.groupConversation(participantCount);
    if (isSelfConversation) return t.notesToSelf;
    const [first] = sharedGroups;
    if (!first) return "";
    return sharedGroups.length === 1 ? t.bothInGroup(first.group.name) : t.bothInGroups(sharedGroups.length);
  };
  const line = text();
  // An empty line yields false, which React renders as nothing. An empty Text would still take up
  // the height of a line under the title.
  return line !== "" && <Text style={[styles.subtitle, { color: theme.muted }]}>{line}</Text>;
}

const styles = StyleSheet.create({
  head: { alignItems: "center", paddingHorizontal: 20, paddingBottom: 20 },
  rename: { flexDirection: "row", alignItems: "center", gap: 8, minHeight: 44 },
  title: { flexShrink: 1, marginVertical: 10, fontSize: 20, fontWeight: "700", textAlign: "center" },
  link: { minHeight: 44, justifyContent: "center" },
  subtitle: { fontSize: 14, lineHeight: 20, fontWeight: "400", textAlign: "center" },
  actions: { alignSelf: "stretch", flexDirection: "row", justifyContent: "center", gap: 8, marginTop: 16 },
});
