import { StyleSheet, View } from "react-native";
import { HeaderBack } from "./HeaderBack";
import { useWayBack } from "./useWayBack";

/** The way back at the top of a page whose own header shows only further down. */
export function BackRow() {
  const back = useWayBack();
  if (!back) return <View style={styles.none} />;
  return (
    <View style={styles.row}>
      <HeaderBack onPress={back.go} />
    </View>
  );
}

const styles = StyleSheet.create({
  none: { height: 12 },
  // Where the other headers have it.
  row: { height: 44, justifyContent: "center", alignItems: "flex-start", marginStart: 16 },
});
