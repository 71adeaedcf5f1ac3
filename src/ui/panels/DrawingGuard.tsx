import { Component, useEffect, type ErrorInfo, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { announce } from "@/platform/spoken/announce";
import { reportError } from "@/platform/crashReports";
import { queryClient } from "@/session/cache/queryClient";
import { Button } from "@/ui/controls/Button";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { releaseSplash } from "@/ui/waiting/splash";
import { Empty } from "./Empty";

interface Props {
  /** Leads away from what can't be drawn; without it there is nowhere to go. */
  onLeave?: () => void;
  children: ReactNode;
}

/** Keeps an error in drawing to the part of the app in which it happened, and offers to draw that anew. */
export class DrawingGuard extends Component<Props, { broken: boolean }> {
  override state = { broken: false };
  #retries = 0;

  static getDerivedStateFromError() {
    return { broken: true };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    reportError(error, { componentStack });
  }

  readonly #drawAnew = () => {
    // When trying again was no use, it may be a cached record that can't be drawn. Nothing else shows those that go.
    if (this.#retries > 0) queryClient.removeQueries({ type: "inactive" });
    this.#retries += 1;
    this.setState({ broken: false });
  };

  readonly #leave = () => {
    this.props.onLeave?.();
    this.setState({ broken: false });
  };

  override render() {
    const { onLeave, children } = this.props;
    if (!this.state.broken) return children;
    return <BrokenPanel onRetry={this.#drawAnew} onLeave={onLeave && this.#leave} />;
  }
}

function BrokenPanel({ onRetry, onLeave }: { onRetry: () => void; onLeave?: () => void }) {
  const { ground } = useTheme();
  const t = useT(commonMessages);
  useEffect(() => {
    releaseSplash();
    announce(t.somethingWentWrong);
  }, [t]);
  return (
    <View style={[styles.screen, { backgroundColor: ground }]}>
      <Empty
        icon="alert-circle-outline"
        title={t.somethingWentWrong}
        action={{ label: t.tryAgain, onPress: onRetry }}
        style={styles.panel}
      />
      {onLeave && <Button label={t.back} variant="secondary" onPress={onLeave} />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: "center", justifyContent: "center" },
  panel: { paddingBottom: 12 },
});
