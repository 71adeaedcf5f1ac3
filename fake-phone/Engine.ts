import vm from "node:vm";

/** One of the phone's JavaScript engines: the app runs in one, its animations in another. */
export class Engine {
  readonly #context = vm.createContext();
  readonly global = this.run("globalThis");
  readonly #own = this.run("({ Array, Object, Promise, Uint8Array })");

  run(code: string, filename?: string) {
    return vm.runInContext(code, this.#context, { filename });
  }

  /** An engine knows only lists, objects and promises of its own: what comes from outside is made anew in here. */
  take(value: unknown): unknown {
    const own = this.#own;
    if (Array.isArray(value)) return own.Array.from(value, (each: unknown) => this.take(each));
    if (value instanceof Uint8Array) return own.Uint8Array.from(value);
    if (value instanceof Promise)
      return own.Promise.resolve(value).then((answer: unknown) => this.take(answer));
    if (typeof value !== "object" || value === null) return value;
    if (Object.getPrototypeOf(value) !== Object.prototype) return value;
    const taken = new own.Object();
    for (const [name, each] of Object.entries(value)) taken[name] = this.take(each);
    return taken;
  }
}
