/** The page of a person; null for what can't be a person's id. */
export function profileHref(id: number | null | undefined): string | null {
  return Number.isSafeInteger(id) && Number(id) > 0 ? `/profil/${id}` : null;
}
