/*
 * Shows one of the administration's web pages inside the app. The outer component waits for the
 * group and builds the address; the inner one holds the web view and passes its messages to the
 * shell.
 */
import { useRef } from "react";
import { View } from "react-native";
import { groupAddress } from "@/groups/groupAddress";
import { useShell, type WebViewHandle } from "@/shell/useShell";
import { useShellView } from "@/shell/webPages/useShellView";
import { WebPage } from "@/shell/webPages/WebPage";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { adminMessages, type AdminPageKey } from "../frame/adminMessages";
import { mayModerate, useAdminGroup } from "../frame/useAdminGroup";
import { Waiting } from "../frame/Waiting";

/** The pages of a group's administration that only the server has. */
type WebOnlyPage = Extract<AdminPageKey, "statistik" | "massepost" | "bot">;

interface Props {
  slug: string;
  page: WebOnlyPage;
}

/** A page of a group's administration for which the app shows the server's own. */
export function AdminWebPage({ slug, page }: Props) {
  const title = useT(adminMessages).adminPage(page);
  const { group, ref, wait } = useAdminGroup(slug, mayModerate, title);
  // The path is built from `ref` after this check, so the web view is not mounted while the group
  // is missing. For the page "bot", groupAddress gets "admin/bot" as its second argument.
  if (!group) return <Waiting title={title} {...wait} />;
  return <EmbeddedPage path={groupAddress(ref, `admin/${page}`)} />;
}

/**
 * A component of its own so that its hooks start only once there is a path; they could not be
 * called after the early return above.
 */
function EmbeddedPage({ path }: { path: string }) {
  const { ground } = useTheme();
  const { dockSpace, onWebMessage } = useShell();
  // Shared by WebPage, which fills it on mounting, and useShellView, which is given the same ref.
  // It is null until then.
  const view = useRef<WebViewHandle | null>(null);
  // This is a function, called for each message as it arrives, so the shell gets the view as of
  // that message and not as of the last render.
  const shellView = useShellView(path, view);
  return (
    <View style={{ flex: 1, backgroundColor: ground }}>
      <WebPage
        ref={view}
        initialPath={path}
        dockSpace={dockSpace}
        pushed
        embedded
        historyGestures={false}
        placeholder={<LoadingScreen />}
        onMessage={(message) => onWebMessage(shellView(), message)}
      />
    </View>
  );
}
