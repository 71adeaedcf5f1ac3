/** How many questions a group may ask of those who want to join. */
export const MAX_QUESTIONS = 5;
export const MAX_RULES = 15;
