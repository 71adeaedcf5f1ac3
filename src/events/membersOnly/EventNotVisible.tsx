import { StyleSheet, View } from "react-native";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { useHostGroups } from "../queries";
import { MembersOnly } from "./MembersOnly";

interface Props {
  eventId: number;
  /** What to say when there is nothing to join. */
  notFound: string;
  onJoined: () => void;
}

/** The server says the same of an event that isn't there and of one that the viewer may not see. */
export function EventNotVisible({ eventId, notFound, onJoined }: Props) {
  const theme = useTheme();
  const { data: groups, isLoading } = useHostGroups(eventId);
  if (isLoading) return <LoadingScreen />;
  if (groups?.length) return <MembersOnly groups={groups} onJoined={onJoined} />;
  return (
    <View style={[styles.screen, { backgroundColor: theme.ground }]}>
      <Text style={[styles.text, { color: theme.muted }]}>{notFound}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: "center", padding: 24 },
  text: { fontSize: 15, fontWeight: "400", textAlign: "center" },
});
