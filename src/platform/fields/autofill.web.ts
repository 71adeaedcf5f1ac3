/** A browser fills in a saved login by itself: signed in with at once, nobody who saved theirs could sign out. */
export const autofillByChoice = false;
