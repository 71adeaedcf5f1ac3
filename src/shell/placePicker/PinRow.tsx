/*
 * Tells whether a pin is set, without its coordinates, and opens the map with the current point;
 * an undefined point is treated as null. The form itself must store what `onPick` brings.
 */
import type { MapPoint } from "@/session/records";
import { NavRow } from "@/ui/rows/NavRow";
import { useT } from "@/ui/text/localisation";
import { usePinPicker } from "./mapPickers";
import { placePickerMessages } from "./placePickerMessages";

interface Props {
  point: MapPoint | null | undefined;
  onPick: (point: MapPoint | null, address: string | null) => void;
}

/** A form's row for a pin on the map. */
export function PinRow({ point = null, onPick }: Props) {
  const t = useT(placePickerMessages);
  const open = usePinPicker();
  return <NavRow label={t.label} value={point ? t.set : t.none} onPress={() => open(point, onPick)} />;
}
