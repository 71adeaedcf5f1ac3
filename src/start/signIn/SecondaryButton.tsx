/*
 * Draws a bordered button with an icon and a label in the sign-in colours. A press reaches
 * `onPress` only while `busy` is false. Busy and disabled are both announced as disabled, but only
 * `disabled` changes the look.
 */
import { StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { IconLabel } from "@/ui/controls/IconLabel";
import { LockOpenIcon } from "@/ui/icons/LockOpenIcon";
import { SendIcon } from "@/ui/icons/SendIcon";
import { useSignInColours } from "./colours";

interface Props {
  label: string;
  kind: "send" | "lock";
  onPress: () => void;
  /**
   * While true, the press handler drops the tap itself and the button keeps its full opacity;
   * `disabled` fades it to 0.5.
   */
  busy: boolean;
  disabled?: boolean;
}

/** The other way to sign in, below the main one. */
export function SecondaryButton({ label, kind, onPress, busy, disabled = false }: Props) {
  const colours = useSignInColours();
  // Whatever isn't `send` gets the open lock, so a third kind added to the union would show it
  // too, without a type error.
  const Icon = kind === "send" ? SendIcon : LockOpenIcon;
  return (
    <Pressable
      onPress={() => !busy && onPress()}
      // `false` would overrule `aria-disabled` below.
      disabled={disabled || undefined}
      accessibilityRole="button"
      aria-disabled={busy || disabled}
      style={({ pressed }) => [
        styles.button,
        {
          borderColor: colours.border,
          backgroundColor: pressed ? colours.surface2 : colours.surface,
          opacity: disabled ? 0.5 : 1,
        },
      ]}
    >
      <IconLabel
        icon={<Icon color={colours.text} />}
        label={label}
        style={{ fontSize: 15, fontWeight: "500", color: colours.text }}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 46,
    marginTop: 12,
    paddingHorizontal: 8,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: 12,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 8,
  },
});
