/** Behind films, in every palette, before and around their pictures. */
export const FILM_GROUND = "#0b0d12";
/** Where a film will be, or can't be. */
export const FILM_PLACEHOLDER = "#262a33";
