import { FIXTURES } from "@/session/config";

/** Where the app starts. Links name it outright: the redirect from "/" would have every start lay out its screens twice. */
export const FRONT_ROUTE = FIXTURES ? "/beskeder" : "/feed";
