/** Where the browser client lives on its server, as in `/app`; nothing on a phone. */
export const BASE_PATH = process.env.EXPO_BASE_URL ?? "";
