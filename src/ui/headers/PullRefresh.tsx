import { RefreshControl, type RefreshControlProps } from "react-native";
import { useTheme } from "@/ui/theme";
import { useHidingScroll } from "./HidingHeader";

/** The pull-to-refresh control of a list, with its spinner below the page's header. */
export function PullRefresh(props: RefreshControlProps) {
  const theme = useTheme();
  const { top } = useHidingScroll();
  return (
    <RefreshControl
      progressViewOffset={top}
      progressBackgroundColor={theme.card}
      colors={[props.tintColor ?? theme.primary]}
      {...props}
    />
  );
}
