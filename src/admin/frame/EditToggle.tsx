/*
 * Draws the header button that switches a list between being read and being put in order. It keeps
 * no state: the owner holds `editing`, changes it in `onToggle`, and hands the same value to rows
 * such as `OrderedRow`.
 */
import { Pressable } from "@/platform/Pressable";
import { HeaderEnd } from "@/ui/headers/HeaderEnd";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { adminMessages } from "./adminMessages";

interface Props {
  editing: boolean;
  onToggle: () => void;
}

/** The header's button that lets a list be put in order, and ends that. */
export function EditToggle({ editing, onToggle }: Props) {
  const { primary } = useTheme();
  const t = useT(adminMessages);
  return (
    <HeaderEnd>
      <Pressable accessibilityRole="button" hitSlop={12} onPress={onToggle}>
        <Text style={{ fontSize: 17, fontWeight: editing ? "600" : "400", color: primary }}>
          {editing ? t.done : t.edit}
        </Text>
      </Pressable>
    </HeaderEnd>
  );
}
