import { ScrollView } from "react-native";
import type { FormScrollProps } from "./FormScroll";

/** A browser keeps the field in use in view by itself. */
export function FormScroll(props: FormScrollProps) {
  return <ScrollView {...props} />;
}
