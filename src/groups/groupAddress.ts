import { encoded } from "@/session/api/seg";

/** The path of a group's page, or with `page` of something below it: "admin", "opslag/7". */
export function groupAddress(slug: string, page?: string): string {
  const group = `/grupper/${encoded(slug)}`;
  return page === undefined ? group : `${group}/${page}`;
}
