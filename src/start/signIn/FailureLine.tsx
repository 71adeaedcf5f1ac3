import { StyleSheet } from "react-native";
import type { LoginFailure } from "@/session/records";
import { loginMessages } from "@/start/loginMessages";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useSignInColours } from "./colours";

/** Why the last attempt failed. The screen has it read out as well. */
export function FailureLine({ reason }: { reason: LoginFailure | null }) {
  const t = useT(loginMessages);
  const { danger, dangerBg } = useSignInColours();
  if (reason === null) return null;
  // A word joiner after its hyphen keeps "e-mail" on one line.
  const text = t.error(reason).replace(/\be-(?=mail)/i, "$&\u2060");
  return <Text style={[styles.line, { color: danger, backgroundColor: dangerBg }]}>{text}</Text>;
}

const styles = StyleSheet.create({
  line: {
    fontSize: 14,
    lineHeight: 20,
    borderRadius: 8,
    overflow: "hidden",
    paddingHorizontal: 12,
    paddingVertical: 10,
    marginBottom: 16,
  },
});
