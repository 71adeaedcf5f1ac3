/** Whether a login is filled in only when its user has picked it, so that it may be signed in with at once. */
export const autofillByChoice = true;
