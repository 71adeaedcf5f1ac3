/** For a button whose press leaves the keyboard up. Android does so by itself. */
export const keepsTyping = {};
