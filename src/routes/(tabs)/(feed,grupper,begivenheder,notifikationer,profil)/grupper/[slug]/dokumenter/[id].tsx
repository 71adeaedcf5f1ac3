/*
 * Opens a document by its numeric id alone; the group slug isn't used.
 */
import { useLocalSearchParams } from "expo-router";
import { DocumentScreen } from "@/groups/documents/DocumentScreen";

export default function Document() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return <DocumentScreen id={Number(id)} />;
}
