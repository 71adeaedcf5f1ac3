/*
 * Shows the app's context menu over a web page, for the element that a `PageMenu` describes. When
 * a menu comes in, the page's view is measured to find the element's place, and only then does
 * `ContextMenu` get a target. Copying and sharing are done here; any other choice goes back to the
 * page through `handle`, with the menu's id.
 */
import { useEffect, useState, type RefObject } from "react";
import type { View } from "react-native";
import { copyText } from "@/platform/clipboard";
import { shareText } from "@/platform/share";
import type { WebViewHandle } from "@/shell/useShell";
import { NotificationFeedbackType, notificationAsync } from "@/ui/haptics";
import type { IoniconName } from "@/ui/icons/Ionicons";
import { ContextMenu, measureTarget, type MenuTarget } from "@/ui/sheets/ContextMenu";
import type { PageMenu } from "./bridge";

/** The actions that pages have in common; all others share one icon. */
const MENU_ACTION_ICONS: Partial<Record<string, IoniconName>> = {
  copyText: "copy-outline",
  copyLink: "link-outline",
  share: "share-outline",
  edit: "pencil-outline",
  hide: "eye-off-outline",
  unhide: "eye-outline",
  flag: "flag-outline",
  delete: "trash-outline",
};

interface Props {
  menu: PageMenu | null;
  /** The view that the page fills. */
  page: RefObject<View | null>;
  handle: WebViewHandle | null;
  onClose: () => void;
}

/** The app's own menu for an element of a page that was pressed long. */
export function PageContextMenu({ menu, page, handle, onClose }: Props) {
  const [target, setTarget] = useState<MenuTarget | null>(null);

  useEffect(() => {
    if (!menu) return;
    measureTarget(page.current, ({ rect }) => {
      const { rect: element, hole } = menu;
      const reactions = menu.reactions ?? undefined;
      // The element's place is counted from the corner of the page, so the view's own corner is
      // added. With the view at x 0, y 90 and the element at x 20, y 300, the target lies at x 20,
      // y 390; its size stays.
      setTarget({ rect: { ...element, x: rect.x + element.x, y: rect.y + element.y }, reactions, hole });
    });
    // Takes the old target away when the menu changes or goes, so that a new menu isn't drawn at
    // the last one's place while it is measured.
    return () => setTarget(null);
  }, [menu, page]);

  const choose = (key: string) => {
    const action = menu?.actions.find((row) => row.key === key);
    if (!menu || !action) return;
    // Tested by type, so that an empty text still counts as one to copy and isn't sent to the page
    // as a choice.
    if (typeof action.copy === "string") {
      copyText(action.copy)
        .then(() => notificationAsync(NotificationFeedbackType.Success))
        .catch(() => {});
    } else if (action.share) {
      shareText(action.share).catch(() => {});
    } else {
      handle?.menuSelect(menu.id, key);
    }
    // Closes at once, without waiting for the copy or the share to end.
    onClose();
  };

  return (
    <ContextMenu
      target={target}
      actions={(menu?.actions ?? []).map(({ key, label, destructive }) => ({
        key,
        label,
        destructive,
        icon: MENU_ACTION_ICONS[key] ?? "ellipsis-horizontal",
      }))}
      onAction={choose}
      onReact={(emoji) => {
        // A reaction takes the same way as an action, under the fixed key "react" and with its
        // emoji.
        if (menu) handle?.menuSelect(menu.id, "react", emoji);
        onClose();
      }}
      onClose={onClose}
    />
  );
}
