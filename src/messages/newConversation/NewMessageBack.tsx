import { useLocalSearchParams, useNavigation } from "expo-router";
import { useGroup } from "@/groups/queries";
import { useShell } from "@/shell/useShell";
import { HeaderBack } from "@/ui/headers/HeaderBack";
import { useT } from "@/ui/text/localisation";
import { dmMessages } from "../dmMessages";

/** Back from a new conversation: to the group whose members it was for, else to the inbox. */
export function NewMessageBack() {
  const t = useT(dmMessages);
  const { group: ref } = useLocalSearchParams<{ group?: string }>();
  const navigation = useNavigation();
  const { returnToOpener } = useShell();
  const { data: group } = useGroup(ref || undefined);
  return (
    <HeaderBack
      label={t.backToNamed(group?.name ?? t.messages)}
      onPress={() => {
        navigation.goBack();
        if (ref) returnToOpener();
      }}
    />
  );
}
