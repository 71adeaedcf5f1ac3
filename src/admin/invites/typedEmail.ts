const ADDRESS = /^[^@\s]+@[^@\s.]+\.[^@\s]+$/;

/** The e-mail address that somebody has typed; null while it is none. */
export function typedEmail(text: string): string | null {
  const trimmed = text.trim();
  return ADDRESS.test(trimmed) ? trimmed.toLowerCase() : null;
}
