import { isRecord } from "@/session/isRecord";

/** Tells whether what a draft holds fits a form. An older version of the app may have written it. */
export type Test<Value> = (value: unknown) => value is Value;

/** What each field of a record has to be. */
export type Tests<Values> = { [Field in keyof Values]: Test<Values[Field]> };

export const isText: Test<string> = (value) => typeof value === "string";
export const isOn: Test<boolean> = (value) => typeof value === "boolean";
export const isNumber: Test<number> = (value) => typeof value === "number";

export function orNull<Value>(test: Test<Value>): Test<Value | null> {
  return (value) => value === null || test(value);
}

export function oneOf<Value>(values: readonly Value[]): Test<Value> {
  return (value): value is Value => values.some((one) => one === value);
}

export function listOf<Value>(test: Test<Value>): Test<Value[]> {
  return (value): value is Value[] => Array.isArray(value) && value.every(test);
}

export function recordOf<Values extends object>(tests: Tests<Values>): Test<Values> {
  return (value): value is Values =>
    isRecord(value) && Object.entries<Test<unknown>>(tests).every(([field, fits]) => fits(value[field]));
}

/** The values with those of the draft that fit; what has no test isn't taken from a draft. */
export function withFitting<Kept extends object, Values extends Kept>(
  values: Values,
  draft: Record<string, unknown>,
  tests: Tests<Kept>,
): Values {
  const fitting = Object.entries<Test<unknown>>(tests).filter(([field, fits]) => fits(draft[field]));
  return { ...values, ...Object.fromEntries(fitting.map(([field]) => [field, draft[field]])) };
}
