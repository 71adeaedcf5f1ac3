import type { StyleProp, ViewStyle } from "react-native";
import { useAuthMaybe } from "@/session/useAuth";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useRetry } from "@/ui/waiting/useRetry";
import { Empty } from "./Empty";

interface Props {
  /** The button is busy until what this returns has ended. */
  onRetry: () => unknown;
  busy?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Stands in place of what this phone has never loaded, while there is no connection. */
export function OfflineState({ onRetry, busy = false, style }: Props) {
  const t = useT(commonMessages);
  const auth = useAuthMaybe();
  const retry = useRetry(() => {
    const loaded = onRetry();
    // The app counts as online again as soon as the server answers this.
    void auth?.refreshMe();
    return loaded;
  });
  return (
    <Empty
      icon="cloud-offline-outline"
      title={t.notSavedTitle}
      text={t.notSavedText}
      action={{ label: t.tryAgain, onPress: retry.onPress, busy: busy || retry.busy }}
      style={style}
    />
  );
}
