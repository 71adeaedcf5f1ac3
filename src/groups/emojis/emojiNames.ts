const LONGEST = 50;

/** What a name field keeps of what is typed. */
export function sanitizeEmojiName(typed: string): string {
  return typed.toLowerCase().replace(/[^a-z0-9_-]/g, "");
}

/** The name that a picture's file proposes. */
export function slugifyEmojiName(fileName: string): string {
  const name = fileName
    .replace(/\.[^.]+$/, "")
    .toLowerCase()
    .replace(/[^a-z0-9_-]/g, "_")
    .replace(/_+/g, "_")
    .slice(0, LONGEST)
    .replace(/^[_-]+|[_-]+$/g, "");
  return name.length < 2 ? "emoji" : name;
}
