/*
 * Gathers the directory's query parameters into one `link` object. Each goes through `firstValue`,
 * because a parameter that is repeated in the address arrives as an array; what the values mean is
 * left to `DirectoryScreen`.
 */
import { useLocalSearchParams } from "expo-router";
import { DirectoryScreen } from "@/groups/directory/DirectoryScreen";
import { firstValue } from "@/shell/firstValue";

export default function Directory() {
  const params = useLocalSearchParams();
  return (
    <DirectoryScreen
      link={{
        view: firstValue(params.view),
        kort: firstValue(params.kort),
        place: firstValue(params.place),
        location: firstValue(params.location),
        group: firstValue(params.group),
        at: firstValue(params.at),
        q: firstValue(params.q),
        sort: firstValue(params.sort),
        offentlige: firstValue(params.offentlige),
      }}
    />
  );
}
