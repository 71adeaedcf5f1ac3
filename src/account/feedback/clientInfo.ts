import { APP_CLIENT_INFO, FIXTURES } from "@/session/config";

/** What the server takes as such a line. */
export const CLIENT_INFO = /^[\p{L}\p{Nd} .·()/_-]{1,200}$/u;

const line = FIXTURES ? "iOS 26.0 · app 1.0.0 (16)" : APP_CLIENT_INFO;

/** One line that tells what the app runs on; null where it isn't known well enough to be sent. */
export const clientInfo = CLIENT_INFO.test(line) ? line : null;
