import { Component, type ErrorInfo, type ReactNode } from "react";
import type { ViewProps } from "react-native";
import { reportError } from "@/platform/crashReports";
import { Footing } from "@/platform/presses/Footing";

/**
 * For a list's `CellRendererComponent`: a row that can't be drawn is left out, and takes nothing else along; one that
 * has just moved takes no touch.
 */
export function GuardedCell({ children, ...cell }: ViewProps) {
  return (
    <Footing {...cell}>
      <RowGuard>{children}</RowGuard>
    </Footing>
  );
}

interface GuardState {
  broken: boolean;
  row: ReactNode;
}

class RowGuard extends Component<{ children: ReactNode }, GuardState> {
  override state: GuardState = { broken: false, row: null };

  static getDerivedStateFromError(): Partial<GuardState> {
    return { broken: true };
  }

  /** When the row is drawn anew, its record may have been mended. */
  static getDerivedStateFromProps({ children }: { children: ReactNode }, { row }: GuardState) {
    return children === row ? null : { broken: false, row: children };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    reportError(error, { componentStack });
  }

  override render() {
    return this.state.broken ? null : this.props.children;
  }
}
