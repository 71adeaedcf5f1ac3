import { useRef } from "react";
import {
  StyleSheet,
  View,
  type StyleProp,
  type TextInput as PlatformTextInput,
  type ViewStyle,
} from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { SearchIcon } from "@/ui/icons/SearchIcon";
import { CARD_INSET } from "@/ui/layout";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { TextInput } from "@/ui/TextInput";
import { useTheme } from "@/ui/theme";

interface SearchFieldProps {
  value: string;
  onChangeText: (value: string) => void;
  placeholder: string;
  /** Spoken; the placeholder without its trailing dots when absent. */
  label?: string;
  autoFocus?: boolean;
  onSubmitEditing?: () => void;
  maxLength?: number;
  style?: StyleProp<ViewStyle>;
}

export function SearchField({ value, onChangeText, placeholder, label, style, ...props }: SearchFieldProps) {
  const t = useT(commonMessages);
  const theme = useTheme();
  const input = useRef<PlatformTextInput>(null);
  const box = { backgroundColor: theme.field, borderColor: theme.fieldBorder };
  const clear = () => {
    onChangeText("");
    input.current?.blur();
  };
  return (
    <View style={[styles.row, style]}>
      <View style={styles.field}>
        <TextInput
          {...props}
          ref={input}
          value={value}
          onChangeText={onChangeText}
          placeholder={placeholder}
          aria-label={label ?? placeholder.replace(/[.…]+$/, "")}
          autoCorrect={false}
          returnKeyType="search"
          // The field's height is fixed: larger text would be cut off.
          maxFontSizeMultiplier={2}
          style={[styles.input, box, { color: theme.text }]}
        />
        <View style={styles.icon}>
          <SearchIcon size={20} color={theme.text} />
        </View>
      </View>
      {value !== "" && (
        <Pressable
          onPress={clear}
          accessibilityRole="button"
          aria-label={t.clearSearch}
          style={({ pressed }) => [styles.clear, box, pressed && styles.pressed]}
        >
          <Ionicons name="close" size={24} color={theme.text} />
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 10, marginHorizontal: CARD_INSET, marginTop: 8, marginBottom: 4 },
  field: { flex: 1, justifyContent: "center" },
  input: {
    // A browser gives a field a width of its own, which would push the other button out.
    minWidth: 0,
    height: 44,
    borderRadius: 22,
    borderWidth: StyleSheet.hairlineWidth,
    paddingLeft: 42,
    paddingRight: 14,
    paddingVertical: 0,
    fontSize: 17,
    fontWeight: "400",
    textAlignVertical: "center",
  },
  // On the field, which is pressed there too.
  icon: { position: "absolute", left: 14, pointerEvents: "none" },
  clear: {
    width: 44,
    height: 44,
    borderRadius: 22,
    borderWidth: StyleSheet.hairlineWidth,
    alignItems: "center",
    justifyContent: "center",
  },
  pressed: { opacity: 0.6 },
});
