/*
 * Gives each section of the picker its icon for the strip of tabs.
 */
import type { ColorValue } from "react-native";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import type { PickerSectionKey } from "./pickerRows";

/**
 * The Record type makes a new section key without an icon a type error. `search` needs an entry
 * for that reason too, though the tabs are hidden during a search.
 */
const ICONS: Record<PickerSectionKey, IoniconName> = {
  frequent: "time",
  custom: "people",
  smileys: "happy",
  people: "hand-left",
  nature: "paw",
  food: "restaurant",
  travel: "home",
  activities: "football",
  objects: "musical-notes",
  symbols: "checkmark-sharp",
  flags: "flag",
  search: "search",
};

interface EmojiTabIconProps {
  tab: PickerSectionKey;
  size: number;
  color: ColorValue;
}

export function EmojiTabIcon({ tab, size, color }: EmojiTabIconProps) {
  return <Ionicons name={ICONS[tab]} size={size} color={color} />;
}
