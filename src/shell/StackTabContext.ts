import { createContext } from "react";
import type { StackTab } from "./paths";

/** The tab whose stack shows a screen. */
export const StackTabContext = createContext<StackTab>("feed");
