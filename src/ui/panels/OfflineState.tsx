import type { StyleProp, ViewStyle } from "react-native";
import { useAuthMaybe } from "@/session/useAuth";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { Empty } from "./Empty";

interface Props {
  onRetry: () => void;
  busy?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Stands in place of what this phone has never loaded, while there is no connection. */
export function OfflineState({ onRetry, busy, style }: Props) {
  const t = useT(commonMessages);
  const auth = useAuthMaybe();
  const retry = () => {
    onRetry();
    // The app counts as online again as soon as the server answers this.
    void auth?.refreshMe();
  };
  return (
    <Empty
      icon="cloud-offline-outline"
      title={t.notSavedTitle}
      text={t.notSavedText}
      action={{ label: t.tryAgain, onPress: retry, busy }}
      style={style}
    />
  );
}
