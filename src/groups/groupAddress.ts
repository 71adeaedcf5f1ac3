/** The path of a group's page, or with `page` of something below it: "admin", "opslag/7". */
export function groupAddress(slug: string, page?: string): string {
  const group = `/grupper/${encodeURIComponent(slug)}`;
  return page === undefined ? group : `${group}/${page}`;
}
