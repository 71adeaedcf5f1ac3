/*
 * Joins a page header without a way back to the content that scrolls beneath it.
 */
import type { ReactNode } from "react";
import { HidingHeader, type HidingContent } from "./HidingHeader";
import { PAGE_HEADER_H } from "./measures";
import { PageHeader } from "./PageHeader";

interface Props {
  title: string;
  actions?: ReactNode;
  children: HidingContent;
}

/** The frame of a tab's first screen. */
export function TabPage({ title, actions, children }: Props) {
  // `height` has to match what `PageHeader` really takes up, 54 with the present measures.
  return (
    <HidingHeader header={<PageHeader title={title}>{actions}</PageHeader>} height={PAGE_HEADER_H}>
      {children}
    </HidingHeader>
  );
}
