import { useContext } from "react";
import { InMessagesContext, StackTabContext } from "./StackTabContext";

/** What the router calls the first page of the tab around. */
export function useFirstPage(): string {
  const tab = useContext(StackTabContext);
  return useContext(InMessagesContext) ? "index" : tab;
}
