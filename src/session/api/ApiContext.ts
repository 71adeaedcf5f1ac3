import { createContext, useContext } from "react";
import type { Api } from "./createApi";

/** Carries the server facade of the session that is signed in, or of the sample data. */
export const ApiContext = createContext<Api | null>(null);

export function useApi(): Api {
  const api = useContext(ApiContext);
  if (!api) throw new Error("ApiContext missing");
  return api;
}
