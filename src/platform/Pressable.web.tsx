import { useCallback, type KeyboardEvent } from "react";
import { Pressable as BrowserPressable, type View } from "react-native";
import { handOver } from "./handOver";
import type { PressableProps } from "./Pressable";
import { hasCome } from "./presses/underFinger";
import { tellHint } from "./spoken/readerHint";
import { steadyNow } from "./steadyClock";

/** What the toolkit's own pressable lacks in a browser: some keys, and some of what readers are told. */
export function Pressable({ ref, accessibilityHint, accessibilityRole, ...props }: PressableProps) {
  const disabled = props.disabled === true || props["aria-disabled"] === true;
  const isToggle = accessibilityRole === "togglebutton";
  const isButton = accessibilityRole === "button" || props.role === "button";
  const isTab = accessibilityRole === "tab";

  // The browser gets these again whenever the reference changes, so it must change with them alone.
  const describe = useCallback(
    (element: View | null) => {
      if (element) hasCome(element, steadyNow());
      tellDisabled(element, disabled);
      tellHint(element, accessibilityHint);
      return handOver(ref, element);
    },
    [ref, disabled, accessibilityHint],
  );
  const browserProps = {
    onKeyDown: isTab ? walkAlongTabs : pressByKey,
    // The tab key goes to the chosen tab and on to what comes after the row.
    tabIndex: isTab && !props["aria-selected"] ? -1 : props.tabIndex,
    // A browser's readers know no selected or checked buttons, only pressed ones.
    "aria-pressed": isToggle ? props["aria-checked"] : isButton ? props["aria-selected"] : undefined,
    "aria-checked": isToggle ? undefined : props["aria-checked"],
    "aria-selected": isButton ? undefined : props["aria-selected"],
  };
  return (
    <BrowserPressable
      {...props}
      {...browserProps}
      accessibilityRole={isToggle || accessibilityRole === "imagebutton" ? "button" : accessibilityRole}
      ref={describe}
    />
  );
}

/** Through the toolkit this would switch the element off, and a control that says what is missing must take presses. */
function tellDisabled(element: unknown, disabled: boolean): void {
  if (!(element instanceof HTMLElement)) return;
  if (disabled) element.setAttribute("aria-disabled", "true");
  else element.removeAttribute("aria-disabled");
}

/** The toolkit presses buttons alone by the space bar, and links by no key. */
function pressByKey(event: KeyboardEvent<HTMLElement>): void {
  const element = event.currentTarget;
  if (event.target !== element || element instanceof HTMLButtonElement) return;
  const role = element.getAttribute("role");
  const isLink = role === "link";
  if (event.key !== (isLink ? "Enter" : " ") || role === null || element instanceof HTMLAnchorElement) return;
  event.preventDefault();
  if (!event.repeat) element.click();
}

/** Only walks: a tab may open another screen, so it waits for a press. */
function walkAlongTabs(event: KeyboardEvent<HTMLElement>): void {
  pressByKey(event);
  const row = event.currentTarget.closest("[role=tablist]");
  const tabs = [...(row?.querySelectorAll<HTMLElement>("[role=tab]") ?? [])];
  const at = tabs.indexOf(event.currentTarget);
  const to = new Map([
    ["ArrowLeft", at - 1],
    ["ArrowRight", (at + 1) % tabs.length],
    ["Home", 0],
    ["End", -1],
  ]).get(event.key);
  if (to === undefined) return;
  event.preventDefault();
  tabs.at(to)?.focus();
}
