/** What a list draws its rows in, unless the toolkit's own will do. */
export const ListCell = undefined;
