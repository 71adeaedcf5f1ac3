import { encoded } from "@/session/api/seg";

type Params = Record<string, string | string[] | undefined>;

/** Puts the server path of an unmatched route together again: its segments, its query and its fragment. */
export function unmatchedPath({ path, "#": fragment, ...query }: Params): string {
  const pairs = Object.entries(query).flatMap(([name, value]) =>
    [value ?? []].flat().map((one) => `${encoded(name)}=${encoded(one)}`),
  );
  const search = pairs.length > 0 ? `?${pairs.join("&")}` : "";
  const hash = typeof fragment === "string" && fragment !== "" ? `#${fragment}` : "";
  // The router hands the segments over decoded. What has a meaning in an address must not get it here.
  const segments = [path ?? []].flat().map((one) => one.replace(/[%?#]/g, encoded));
  return `/${segments.join("/")}${search}${hash}`;
}
