/** A parameter of a route as one text: a link may leave it out, or have it twice. */
export function firstValue(param: string | string[] | undefined): string {
  return (typeof param === "string" ? param : param?.[0]) ?? "";
}
