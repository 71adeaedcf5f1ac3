import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useNavigation, useRouter } from "expo-router";
import { useApi } from "@/session/api/ApiContext";
import type { Person } from "@/session/records";
import { Button } from "@/ui/controls/Button";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";
import { firstName } from "../names";
import { conversationsChanged } from "../writes";

interface LeftPanelProps {
  conversation: number;
  people: readonly Person[];
  onStart: () => void;
  onFailed: () => void;
}

/** The user has left the conversation with these people, and can return to it. */
export function LeftPanel({ conversation, people, onStart, onFailed }: LeftPanelProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const locale = useLocale();
  const api = useApi();
  const router = useRouter();
  const navigation = useNavigation();
  const [returning, setReturning] = useState(false);
  const comeBack = () => {
    setReturning(true);
    onStart();
    api.rejoin(conversation).then(
      () => {
        conversationsChanged();
        if (navigation.isFocused()) router.replace(`/beskeder/${conversation}`);
      },
      () => {
        setReturning(false);
        onFailed();
      },
    );
  };
  return (
    <View style={styles.panel}>
      <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
        {t.alreadyHaveConversation}
      </Text>
      <Text style={[styles.text, { color: theme.muted }]}>
        {people.length === 1 ? t.wroteBeforeLeft(firstName(people[0], locale)) : t.wroteBeforeLeftGroup}
      </Text>
      <Button label={t.returnToConversation} busy={returning} onPress={comeBack} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 10, padding: 16 },
  title: { fontSize: 16, fontWeight: "600" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
});
