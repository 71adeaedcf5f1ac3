/*
 * Offers a form's save action as a word at the end of a header, and a spinner in its place while
 * the save runs.
 */
import { ActivityIndicator } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useTheme } from "@/ui/theme";
import { HeaderEnd } from "./HeaderEnd";

interface Props {
  /**
   * Only a missing label falls back to the common word; an empty string would be shown as it is.
   */
  label?: string;
  saving: boolean;
  disabled: boolean;
  onPress: () => void;
}

export function SaveButton({ label, saving, disabled, onPress }: Props) {
  const theme = useTheme();
  const { save } = useT(commonMessages);
  const t = useT(settingsMessages);
  // Checked before `disabled`, so the spinner shows in either case, and there is no button left to
  // press a second time.
  if (saving) return <ActivityIndicator color={theme.primary} accessibilityLabel={t.saving} />;
  return (
    <HeaderEnd>
      <Pressable accessibilityRole="button" disabled={disabled} hitSlop={12} onPress={onPress}>
        <Text
          // The title beside it doesn't grow either, and needs the room.
          maxFontSizeMultiplier={1.2}
          style={{ fontSize: 17, fontWeight: "600", color: disabled ? theme.subtle : theme.primary }}
        >
          {label ?? save}
        </Text>
      </Pressable>
    </HeaderEnd>
  );
}
