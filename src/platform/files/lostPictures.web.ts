/** A browser ends no page behind its file picker. */
export function pictureCopies(): string[] {
  return [];
}

export async function picturesLeft(): Promise<[]> {
  return [];
}
