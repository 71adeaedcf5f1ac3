import { createContext } from "react";
import type { StackTab } from "./paths";

/** The tab whose stack shows a screen. */
export const StackTabContext = createContext<StackTab>("feed");

/** Whether a screen stands in the messages tab. That has no `StackTab`: what opens from there finds its own place. */
export const InMessagesContext = createContext(false);
