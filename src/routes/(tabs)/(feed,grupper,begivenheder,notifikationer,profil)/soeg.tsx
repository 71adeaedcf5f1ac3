/*
 * Starts the search screen from the link's text, group and type, each reduced by `firstValue`.
 */
import { useLocalSearchParams } from "expo-router";
import { SearchScreen } from "@/search/SearchScreen";
import { firstValue } from "@/shell/firstValue";

export default function Search() {
  const { q, gruppe, type } = useLocalSearchParams();
  return <SearchScreen text={firstValue(q)} group={firstValue(gruppe)} type={firstValue(type)} />;
}
