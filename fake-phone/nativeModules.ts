import { misfit, type NativeModule } from "./offers";
import type { Phone } from "./Phone";

/** Constants, functions and classes of a native module. */
export type Answers = Record<string, unknown>;

/** What a function returns whose answer never comes: time goes on meanwhile. */
export const UNANSWERED = new Promise<never>(() => {});

/** A native module: what the packages' sources offer, and nothing else. What has no answer of its own gives null. */
export function createModule(name: string, { offers, shapes }: NativeModule, answers: Answers, phone: Phone) {
  const constants = Object.entries(answers).filter(([, value]) => typeof value !== "function");
  const module = new globalThis.expo.NativeModule();
  Object.assign(module, phone.take(Object.fromEntries(constants)), { __expo_module_name__: name });
  for (const [owner, functions] of offers) {
    const given = answers[owner];
    const Base = isClass(given) ? given : globalThis.expo.SharedObject;
    const Own = class extends Base {};
    if (owner !== "") Reflect.set(module, owner, Own);
    const [target, source] = owner === "" ? [module, answers] : [Own.prototype, Base.prototype];
    for (const [own, { async, takes }] of functions) {
      const answer: unknown = Reflect.get(source, own);
      Reflect.set(target, own, function (this: unknown, ...args: unknown[]) {
        const faults = takes.map((type, place) => misfit(args[place], type, shapes, `argument ${place + 1}`));
        for (const fault of faults) if (fault) phone.report(`${name}.${own}: ${fault}`);
        const passed = args.map((arg) =>
          typeof arg === "function" ? (...values: unknown[]) => phone.call(arg, values) : arg,
        );
        const value =
          typeof answer === "function" ? answer.apply(this, passed) : own === "getConstants" ? {} : null;
        if (value instanceof Promise && value !== UNANSWERED) phone.hold(value);
        return phone.take(async ? Promise.resolve(value) : value);
      });
    }
  }
  return module;
}

function isClass(value: unknown): value is new (...given: unknown[]) => object {
  return typeof value === "function";
}
