import { nativeModule } from "@/platform/nativeModule";
import { noSavedLoginsSheet, savedLoginsSheetDue } from "@/session/savedLoginsSheet";

/** A login that the phone keeps for its user; `id` is the login name. */
export interface SavedLogin {
  id: string;
  password: string;
}

/** Absent in builds without it. */
interface KavroCredentials {
  pickSavedLogin(): Promise<SavedLogin | null>;
  cancelPick?(): unknown;
}

const kavroCredentials = nativeModule<KavroCredentials>("KavroCredentials");

/** Offers the phone's saved logins, unless they were offered before. Returns the way to take the offer back. */
export function offerSavedLogins(onPick: (login: SavedLogin) => void): () => void {
  if (!kavroCredentials || !savedLoginsSheetDue()) return () => {};
  noSavedLoginsSheet();
  let open = true;
  kavroCredentials.pickSavedLogin().then(
    (login) => {
      if (open && login) onPick(login);
      open = false;
    },
    () => {
      open = false;
    },
  );
  return () => {
    if (open) kavroCredentials.cancelPick?.();
    open = false;
  };
}
