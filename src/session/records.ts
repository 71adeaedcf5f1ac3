/** An ISO 8601 instant, as the server sends it. */
export type Instant = string;

/** A place by its key: `land:dk`, `kommune:0101` or `postnummer:2200`. */
export type PlaceToken = string;

/** A point on the map, in decimal degrees. */
export interface MapPoint {
  lat: number;
  lng: number;
}

/** One picture in three sizes: server paths, absolute URLs, or empty texts where there is no picture. */
export interface PictureSizes {
  small: string;
  medium: string;
  large: string;
}

/** A user as other records embed it. */
export interface Person {
  id: number;
  name: string | null;
  avatar: PictureSizes;
  isBot: boolean;
}

/**
 * The signed-in account. Settings may be missing (a stored copy can be older than a setting), and their
 * values may be ones that this version doesn't know.
 */
export interface Me {
  id: number;
  name: string | null;
  email: string;
  avatar: PictureSizes;
  badges: {
    unreadNotificationCount: number;
    unreadConversationCount: number;
    unreadMessageCount?: number;
  };
  can: {
    administerSite: boolean;
    invite: boolean;
  };
  /** The account hasn't seen the welcome page yet. */
  welcome?: boolean;
  /** Changes whenever something happens in the user's groups; only compared, never read. */
  groupActivity?: string | number | null;
  /** The experiments that the account is offered. */
  experiments?: string[];
  /** The experiments that the account has turned on. */
  enabledExperiments?: string[];
  /** Missing counts as true. */
  hasPassword?: boolean;
  /** Only people who share a group with the user may start a conversation. */
  dmSharedGroupsOnly?: boolean | null;
  locale?: string | null;
  theme?: string | null;
  textSize?: string | null;
  boldText?: boolean | null;
  highContrast?: boolean | null;
}

/** The answer to a successful sign-in. */
export interface SessionGrant {
  token: string;
  user: Me;
}

/** Why a session ended without the user choosing it. */
export type SignedOutNotice = "loggedOut" | "loginBroken" | "accountDeleted" | "linkGone" | "offline";

export type AuthState =
  | { status: "loading" }
  | { status: "signedOut"; notice?: SignedOutNotice }
  /** A token is stored but no account, and the server didn't answer. */
  | { status: "offline" }
  /** `me` may be the stored copy until the server has confirmed it. */
  | { status: "signedIn"; token: string; me: Me };

export type LoginFailure =
  "invalidCredentials" | "invalidCode" | "linkGone" | "rateLimited" | "offline" | "unknown";
