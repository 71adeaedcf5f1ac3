/** Width by height of the pictures that head a page: how they are cut, and how they are shown. */
export const COVER_ASPECT = 3;
export const EVENT_COVER_ASPECT = 2;
export const PROFILE_COVER_ASPECT = 3.2;
