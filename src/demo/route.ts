import type { AreaHandler, DemoAnswer, DemoRequest } from "./area";

type Names<Path extends string> = Path extends `${string}{${infer Name}}${infer Rest}`
  ? Name | Names<Rest>
  : never;

/** What a path's places hold: `{id}` and `{…Id}` take digits and give a number, every other name gives decoded text. */
type Places<Path extends string> = {
  [Name in Names<Path>]: Name extends "id" | `${string}Id` ? number : string;
};

export type Method = "GET" | "POST" | "PUT" | "PATCH" | "DELETE" | "any";

/**
 * One route of an area, as in `route("GET", "/posts/{id}/comments", ({ id }) => …)`. It matches the whole path.
 * A route whose answer is null has declined, and the next one is tried.
 */
export function route<Path extends string>(
  method: Method,
  path: Path,
  answer: (places: Places<Path>, request: Required<DemoRequest>) => DemoAnswer | null,
): AreaHandler {
  const names = [...path.matchAll(/\{(\w+)\}/g)].map((match) => match[1] ?? "");
  const pattern = new RegExp(
    `^${path.replace(/\{(\w+)\}/g, (_, name: string) => (holdsNumber(name) ? "(\\d+)" : "([^/]+)"))}$`,
  );
  return (request) => {
    if (method !== "any" && method !== request.method) return null;
    const match = pattern.exec(request.path);
    if (!match) return null;
    const places = Object.fromEntries(
      names.map((name, index) => {
        const text = match[index + 1] ?? "";
        return [name, holdsNumber(name) ? Number(text) : decoded(text)];
      }),
      // The names come from the path itself, which the compiler cannot follow through the expression.
    ) as Places<Path>;
    return answer(places, { ...request, query: request.query ?? {}, body: request.body ?? {} });
  };
}

/** The first answer that any of the handlers gives. */
export function firstOf(handlers: AreaHandler[]): AreaHandler {
  return (request) => {
    for (const handler of handlers) {
      const answer = handler(request);
      if (answer) return answer;
    }
    return null;
  };
}

function holdsNumber(name: string): boolean {
  return name === "id" || name.endsWith("Id");
}

/** A path segment in plain text; one that is badly encoded stays as it came, and then names nothing. */
function decoded(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}
