import { FIXTURES } from "./config";
import { useAuthMaybe } from "./useAuth";

/** The user of the sample data. */
const SAMPLE_USER = 1;

/** The signed-in user's id; null when nobody is signed in. */
export function useSelfId(): number | null {
  const state = useAuthMaybe()?.state;
  if (state?.status === "signedIn") return state.me.id;
  return FIXTURES ? SAMPLE_USER : null;
}
