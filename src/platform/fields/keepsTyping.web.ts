/** A browser would take the focus out of the field. */
export const keepsTyping = { onMouseDown: (press: Event) => press.preventDefault() };
