import { isRecord } from "@/session/isRecord";

const MOVES = ["load", "push", "replace", "pop"] as const;
/** How a page came to the path where it is. */
export type PageMove = (typeof MOVES)[number];

export interface PageMenu {
  type: "menu";
  id: string;
  /** Where the pressed element lies, from the top left corner of the web view. */
  rect: { x: number; y: number; width: number; height: number };
  actions: PageMenuAction[];
  reactions?: { options: string[]; current?: string | null } | null;
  hole?: boolean;
}

interface PageMenuAction {
  key: string;
  label: string;
  destructive?: boolean;
  copy?: string | null;
  share?: string | null;
}

/** What a page posts to the app. */
export type BridgeMessage =
  | { type: "logout" }
  | { type: "accountDeleted" }
  | { type: "open"; path: string }
  | { type: "route"; path: string; nav: PageMove }
  | { type: "close" }
  | PageMenu
  | { type: "pin"; point?: unknown; address?: unknown; token?: unknown };

/** Null for a message that the app doesn't know, or that lacks what it needs: pages change without the app. */
export function parseBridgeMessage(text: string): BridgeMessage | null {
  try {
    const value: unknown = JSON.parse(text);
    return isMessage(value) ? value : null;
  } catch {
    return null;
  }
}

function isMessage(value: unknown): value is BridgeMessage {
  if (!isRecord(value)) return false;
  switch (value.type) {
    case "logout":
    case "accountDeleted":
    case "close":
    case "pin":
      return true;
    case "open":
      return isPath(value.path);
    case "route":
      return isPath(value.path) && MOVES.some((move) => move === value.nav);
    case "menu":
      return isMenu(value);
    default:
      return false;
  }
}

function isPath(value: unknown): boolean {
  return typeof value === "string" && value.startsWith("/");
}

function isMenu({ id, rect, actions, reactions }: Record<string, unknown>): boolean {
  return (
    typeof id === "string" &&
    isRecord(rect) &&
    [rect.x, rect.y, rect.width, rect.height].every(Number.isFinite) &&
    Array.isArray(actions) &&
    actions.every(isAction) &&
    (reactions === undefined || reactions === null || isReactions(reactions))
  );
}

function isAction(value: unknown): boolean {
  return (
    isRecord(value) &&
    isText(value.key) &&
    isText(value.label) &&
    [value.copy, value.share].every(isTextOrNone)
  );
}

function isReactions(value: unknown): boolean {
  return (
    isRecord(value) &&
    Array.isArray(value.options) &&
    value.options.every(isText) &&
    isTextOrNone(value.current)
  );
}

const isText = (value: unknown) => typeof value === "string";
/** JSON has no other way to say that there is none. */
const isTextOrNone = (value: unknown) => value === undefined || value === null || isText(value);
