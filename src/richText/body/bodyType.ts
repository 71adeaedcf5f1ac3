/** The size and line height of a text's body, for whoever folds one after some lines. */
export const BODY_SIZE = 16;
export const BODY_LINE = 23;
