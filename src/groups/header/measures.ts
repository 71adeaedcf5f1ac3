/** How far the user's text size may enlarge the header's buttons and links. */
export const MOST_SCALED = 1.6;
