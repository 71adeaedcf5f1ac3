import { forgetPictures } from "@/platform/pictures/pictures";
import { setAppBadge } from "@/platform/push";
import { forgetEverything, forgetRecords } from "./cache/wipe";
import { forgetDmNotifications } from "./push";
import { forgetSessionSecrets } from "./sessionSecrets";

/** Leaves nothing here of the last user, except for what one who didn't choose to leave has written. */
export function forgetUser(byChoice: boolean): void {
  if (byChoice) forgetEverything();
  else forgetRecords();
  forgetPictures();
  hideNotifications();
  // Last: should the app end before, the next start finds the token and does all this.
  forgetSessionSecrets();
}

export function hideNotifications(): void {
  forgetDmNotifications();
  setAppBadge(0).catch(() => {});
}
