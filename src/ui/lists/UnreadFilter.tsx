import type { ComponentProps } from "react";
import { FilterChip } from "@/ui/controls/FilterChip";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";

/** Leaves only what is unread in a list. */
export function UnreadFilter(props: Omit<ComponentProps<typeof FilterChip>, "label">) {
  return <FilterChip label={useT(commonMessages).onlyUnread} {...props} />;
}
