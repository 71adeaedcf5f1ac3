import { StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import { ApiError, isPage } from "@/session/api/ApiError";
import { useOffline } from "@/session/useAuth";
import type { IoniconName } from "@/ui/icons/Ionicons";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { Empty, type EmptyAction } from "./Empty";
import { useRetry } from "@/ui/waiting/useRetry";
import { OfflineState } from "./OfflineState";

/** For a screen that knows without asking the server that its record can't exist. */
export const NOT_FOUND = new ApiError(404, null);

/** What a screen says to one status of the server. */
export interface LoadFailedAnswer {
  title: string;
  text?: string;
  icon?: IoniconName;
  action?: EmptyAction;
}

interface PanelProps {
  error: unknown;
  /** The button is busy until what this returns has ended. */
  onRetry: () => unknown;
  busy?: boolean;
  /** What the screen says to every failure that has no answer of its own. */
  failed: Omit<LoadFailedAnswer, "action">;
  answers?: Readonly<Partial<Record<number, LoadFailedAnswer>>>;
  style?: StyleProp<ViewStyle>;
}

/** Stands in a screen's place when it couldn't load. With a `background` it fills the screen. */
export function LoadFailed({ background, ...panel }: PanelProps & { background?: string }) {
  if (!background) return <Panel {...panel} />;
  return (
    <View style={[styles.screen, { backgroundColor: background }]}>
      <Panel {...panel} />
    </View>
  );
}

function Panel({ error, onRetry, failed, answers, style, ...props }: PanelProps) {
  const { busy: retrying, onPress: retry } = useRetry(onRetry);
  const busy = props.busy || retrying;
  const { tryAgain } = useT(commonMessages);
  const offline = useOffline();
  const hasAnswered = error instanceof ApiError && error.status !== 0;
  const answer = hasAnswered && !isPage(error.body) ? answers?.[error.status] : undefined;

  if (answer) return <Empty {...answer} icon={answer.icon ?? "search-outline"} heading style={style} />;
  if (offline && !hasAnswered) return <OfflineState onRetry={onRetry} busy={props.busy} style={style} />;
  return (
    <Empty
      icon={failed.icon ?? "cloud-offline-outline"}
      title={failed.title}
      text={failed.text}
      action={{ label: tryAgain, onPress: retry, busy }}
      style={style}
    />
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, justifyContent: "center" } });
