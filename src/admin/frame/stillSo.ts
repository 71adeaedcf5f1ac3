import { serverMessage } from "@/session/api/serverMessage";

/** What a page has named isn't what its button would do any more. */
class NamedOtherwise extends Error {}

/**
 * Before a button does what its page has named: reads that again, and fails when it has changed meanwhile. The page then
 * shows what it is now, for the user to decide anew.
 */
export async function stillSo<Preview>(
  shown: Preview,
  refetch: (options: { throwOnError: true }) => Promise<{ data: Preview }>,
): Promise<void> {
  const { data } = await refetch({ throwOnError: true });
  // The cache keeps an answer that says the same as the object that it has.
  if (data !== shown) throw new NamedOtherwise();
}

export function previewMessage(error: unknown, changed: string, failed: string): string {
  return error instanceof NamedOtherwise ? changed : serverMessage(error, failed);
}
