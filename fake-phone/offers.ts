import { inspect } from "node:util";

/** A function that a native module offers. */
interface Offer {
  async: boolean;
  /** The types of what it takes, as Kotlin writes them. */
  takes: string[];
}

/** What JavaScript hands over for a type: a plain value, or an object with fields of other types. */
export type Shape = "string" | "number" | "boolean" | "function" | Map<string, string>;

export interface NativeModule {
  /** Its own functions are under "", the others under the name of their class or view. */
  offers: Map<string, Map<string, Offer>>;
  /** The types of its own that its functions take. */
  shapes: Map<string, Shape>;
}

const PLAIN = new Map<string, Shape>([
  ["Boolean", "boolean"],
  ["Function", "function"],
  ...["String", "Uri", "URI", "URL"].map((name): [string, Shape] => [name, "string"]),
  ...["Int", "Long", "Float", "Double"].map((name): [string, Shape] => [name, "number"]),
]);

/** What is wrong with a value for a type; null when nothing is. Types that nobody knows take anything. */
export function misfit(
  value: unknown,
  type: string,
  shapes: NativeModule["shapes"],
  at: string,
): string | null {
  const wrong = () => `${at} is ${inspect(value, { depth: 0 })}, and it takes ${type.replace("?", "")}`;
  if (value === null || value === undefined) return type.endsWith("?") ? null : wrong();
  const each = /^(?:List|Set|Array)<(.*)>/.exec(type)?.[1];
  // A single value does for a list.
  const parts =
    each === undefined ? [] : [value].flat().map((own, place) => [String(place), own, each] as const);
  const name = type.replace("?", "");
  const shape = shapes.get(name) ?? PLAIN.get(name);
  if (typeof shape === "string" && typeof value !== shape) return wrong();
  if (shape instanceof Map) {
    if (typeof value !== "object") return wrong();
    for (const [field, own] of Object.entries(value)) parts.push([field, own, `${shape.get(field) ?? ""}?`]);
  }
  const faults = parts.map(([part, own, ofType]) => misfit(own, ofType, shapes, `${at}.${part}`));
  return faults.find((fault) => fault !== null) ?? null;
}
