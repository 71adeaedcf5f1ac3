let due = true;

/** Whether the sign-in screen may offer the phone's saved logins: once, until the app is started anew. */
export function savedLoginsSheetDue(): boolean {
  return due;
}

/** Somebody who has just signed out isn't asked whether they want to sign in again. */
export function noSavedLoginsSheet(): void {
  due = false;
}
