import { View, type ColorValue } from "react-native";

/** Marks a row as unread; its place stays when the row is read. */
export function UnreadDot({ unread, color, label }: { unread: boolean; color: ColorValue; label: string }) {
  return (
    <View
      accessible={unread}
      role={unread ? "img" : undefined}
      aria-label={unread ? label : undefined}
      style={{ width: 12, height: 12, borderRadius: 6, backgroundColor: unread ? color : "transparent" }}
    />
  );
}
