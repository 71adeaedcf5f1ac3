/** The id that a route's parameter names; undefined for anything that can't be one. */
export function positiveId(parameter: string | undefined): number | undefined {
  const id = /^\d+$/.test(parameter ?? "") ? Number(parameter) : 0;
  return id > 0 && Number.isSafeInteger(id) ? id : undefined;
}
