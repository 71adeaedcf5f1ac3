import { useEffect, useRef, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import type { GroupRule } from "@/admin/records";
import type { GroupReference } from "@/groups/records";
import { Pressable } from "@/platform/Pressable";
import { deletePost } from "@/posts/deletePost";
import { postMessages, type ModerationMode } from "@/posts/postMessages";
import { useGroupRules } from "@/posts/queries";
import type { CommentPermissions, PostPermissions } from "@/posts/records";
import { useApi } from "@/session/api/ApiContext";
import type { Api } from "@/session/api/createApi";
import { Button } from "@/ui/controls/Button";
import { TextField } from "@/ui/controls/TextField";
import { NotificationFeedbackType, notificationAsync } from "@/ui/haptics";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Sheet } from "@/ui/sheets/Sheet";
import { ErrorLine } from "@/ui/ErrorLine";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Loader } from "@/ui/waiting/Loader";

/** A post, or a comment with the group of its post. */
export interface Moderated {
  id: number;
  group: GroupReference;
  can: PostPermissions | CommentPermissions;
}

interface ModerationSheetProps {
  /** The sheet is open while there is something to do. */
  request: { mode: ModerationMode; post: Moderated } | null;
  onClose: () => void;
  /** The server has done it. Called after `onClose`. */
  onDone: (mode: ModerationMode) => void;
}

/** Deletes, hides or reports a post or a comment, and can say which rule of the group was broken. */
export function ModerationSheet({ request, onClose, onDone }: ModerationSheetProps) {
  return (
    <Sheet open={request !== null} onClose={onClose} maxHeightRatio={0.85}>
      {request && (
        <ModerationForm
          key={`${request.mode} ${request.post.id}`}
          {...request}
          onClose={onClose}
          onDone={onDone}
        />
      )}
    </Sheet>
  );
}

interface ModerationFormProps extends Pick<ModerationSheetProps, "onClose" | "onDone"> {
  mode: ModerationMode;
  post: Moderated;
}

function ModerationForm({ mode, post, onClose, onDone }: ModerationFormProps) {
  const theme = useTheme();
  const api = useApi();
  const t = useT(postMessages);
  const { cancel } = useT(commonMessages);
  const texts = t.moderation(mode);
  const [ruleId, setRuleId] = useState<number | null>(null);
  const [reason, setReason] = useState("");
  const [state, setState] = useState<"form" | "sending" | "error">("form");
  const onScreen = useRef(true);
  useEffect(() => {
    onScreen.current = true;
    return () => {
      onScreen.current = false;
    };
  }, []);
  const { can } = post;
  // Somebody else's text: its author is told of the decision.
  const moderates = mode !== "flag" && (can.hide || can.unhide) && !can.edit;
  const rules = useGroupRules(post.group.id, moderates || mode === "flag");
  const mayCite = rules.isLoading || !!rules.data?.length;

  const send = async () => {
    setState("sending");
    try {
      await moderate(api, { mode, id: post.id, ruleId, reason });
    } catch {
      setState("error");
      return;
    }
    notificationAsync(NotificationFeedbackType.Success).catch(() => {});
    // The user may have closed it meanwhile, and opened another.
    if (onScreen.current) onClose();
    onDone(mode);
  };

  return (
    <ScrollView
      style={styles.scroll}
      contentContainerStyle={styles.form}
      keyboardShouldPersistTaps="handled"
      alwaysBounceVertical={false}
    >
      <View style={styles.texts}>
        <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: theme.text }]}>
          {texts.title}
        </Text>
        <Text style={[styles.text, { color: theme.muted }]}>{texts.description}</Text>
        {moderates && (
          <Text style={[styles.text, { color: theme.muted }]}>
            {t.authorIsTold}
            {mayCite && t.citeRule}
          </Text>
        )}
      </View>
      {rules.isLoading && <Loader fill={false} />}
      {!!rules.data?.length && <RuleChoices rules={rules.data} chosen={ruleId} onChoose={setRuleId} />}
      {mode === "flag" && (
        <TextField
          multiline
          value={reason}
          onChangeText={setReason}
          placeholder={t.optionalReason}
          aria-label={t.optionalReason}
        />
      )}
      <ErrorLine gap={16} text={state === "error" && texts.error} style={styles.text} />
      <View>
        <Button
          label={state === "sending" ? texts.pending : texts.confirm}
          variant={mode === "delete" ? "destructive" : "primary"}
          busy={state === "sending"}
          onPress={() => void send()}
        />
        <Pressable
          onPress={onClose}
          accessibilityRole="button"
          style={({ pressed }) => [styles.cancel, pressed && styles.pressed]}
        >
          <Text style={[styles.cancelText, { color: theme.muted }]}>{cancel}</Text>
        </Pressable>
      </View>
    </ScrollView>
  );
}

interface Moderation {
  mode: ModerationMode;
  id: number;
  ruleId: number | null;
  reason: string;
}

async function moderate(api: Api, { mode, id, ruleId, reason }: Moderation): Promise<void> {
  if (mode === "delete") await deletePost(api, id, ruleId);
  else if (mode === "hide") await api.hidePost(id, ruleId);
  else await api.flagPost(id, reason.trim() || null, ruleId);
}

interface RuleChoicesProps {
  rules: readonly GroupRule[];
  chosen: number | null;
  onChoose: (ruleId: number | null) => void;
}

function RuleChoices({ rules, chosen, onChoose }: RuleChoicesProps) {
  const theme = useTheme();
  const t = useT(postMessages);
  return (
    <View style={styles.rules}>
      <Text style={[styles.rulesTitle, { color: theme.muted }]}>{t.breaksRule}</Text>
      {rules.map(({ id, position, title }) => {
        const isChosen = id === chosen;
        const colours = isChosen
          ? { borderColor: theme.primary, backgroundColor: theme.primaryMuted }
          : { borderColor: theme.border };
        return (
          <Pressable
            key={id}
            // The chosen rule is taken back by a second press.
            onPress={() => onChoose(isChosen ? null : id)}
            accessibilityRole="radio"
            aria-checked={isChosen}
            style={[styles.rule, colours]}
          >
            <Ionicons
              name={isChosen ? "radio-button-on" : "radio-button-off"}
              size={20}
              color={isChosen ? theme.primary : theme.subtle}
            />
            <Text style={[styles.ruleText, { color: theme.text }]}>{`${position}. ${title}`}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0 },
  form: { paddingHorizontal: 20, paddingTop: 8, paddingBottom: 8, gap: 16 },
  texts: { gap: 8 },
  title: { fontSize: 20, fontWeight: "700" },
  text: { fontSize: 15, fontWeight: "400" },
  rules: { gap: 8 },
  rulesTitle: { fontSize: 13, fontWeight: "600" },
  rule: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 12,
    borderWidth: 1,
  },
  ruleText: { flex: 1, fontSize: 15, fontWeight: "400" },
  cancel: { height: 44, alignItems: "center", justifyContent: "center", marginTop: 4 },
  pressed: { opacity: 0.7 },
  cancelText: { fontSize: 15, fontWeight: "500" },
});
