/** How a page came to the path where it is. */
export type PageMove = "load" | "push" | "replace" | "pop";

export interface PageMenu {
  type: "menu";
  id: string;
  /** Where the pressed element lies, from the top left corner of the web view. */
  rect: { x: number; y: number; width: number; height: number };
  actions: PageMenuAction[];
  reactions?: { options: string[]; current?: string };
  hole?: boolean;
}

interface PageMenuAction {
  key: string;
  label: string;
  destructive?: boolean;
  copy?: string;
  share?: string;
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

function isMessage(value: unknown): value is BridgeMessage {
  return typeof value === "object" && value !== null && "type" in value && typeof value.type === "string";
}

export function parseBridgeMessage(text: string): BridgeMessage | null {
  try {
    const value: unknown = JSON.parse(text);
    return isMessage(value) ? value : null;
  } catch {
    return null;
  }
}
