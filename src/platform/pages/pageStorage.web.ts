/** Here pages share their storage with the client, whose own entries stay. */
export const CLEAR_PAGE_STORAGE = `Object.keys(localStorage).forEach(function (key) {
      if (!/^(?:kavro[._]|cache-file:)/.test(key)) localStorage.removeItem(key);
    });`;
