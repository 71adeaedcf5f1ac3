import type { GroupReference } from "@/groups/records";
import type { ProfileLink } from "@/profile/records";
import type { Instant, PlaceToken } from "@/session/records";

/** The fields of the account that the user changes. Only those present are changed. */
export interface AccountChange {
  firstName?: string | null;
  lastName?: string | null;
  bioText?: string;
  baseLocation?: PlaceToken | null;
  links?: ProfileLink[];
  avatarUploadId?: number | null;
  coverUploadId?: number | null;
  dmSharedGroupsOnly?: boolean;
  locale?: string;
  theme?: string;
  textSize?: string;
  boldText?: boolean;
  highContrast?: boolean;
}

/** How the user proves who they are before the account changes: by password, or by a code sent by e-mail. */
export type IdentityProof = { currentPassword: string } | { emailCode: string };

export interface DeletionPreview {
  /** Comments too. */
  posts: number;
  messages: number;
  documents: number;
  events: number;
  /** The groups that would be left without an administrator. */
  soleAdminGroups: GroupReference[];
  lastSiteAdmin: boolean;
}

/** A copy of the user's data. */
export interface DataExport {
  id: number;
  status: "pending" | "ready" | "failed";
  filesize: number | null;
  requestedAt: Instant;
  completedAt: Instant | null;
  expiresAt: Instant | null;
}

/** Which files go into a copy of the user's data. */
export interface DataExportInclude {
  images: boolean;
  videos: boolean;
  files: boolean;
  /** Only together with `videos`. */
  videoOriginals: boolean;
}

export type Feedback = ({ message: string | null; imageUploadIds: number[] } | { voiceUploadId: number }) & {
  /** What the app runs on. */
  clientInfo?: string;
};

/** Where the user goes to confirm who they are. */
export interface MitidAppFlow {
  authorizeUrl: string;
  state: string;
}
