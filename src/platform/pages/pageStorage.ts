/** For the script of a server page: forgets what pages have stored in this web view's browser. */
export const CLEAR_PAGE_STORAGE = `localStorage.clear();`;
