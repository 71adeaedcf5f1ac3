import { readFileSync } from "node:fs";
import { join } from "node:path";
import { Engine } from "./Engine";
import type { Phone } from "./Phone";

type Arrive = (engine: Engine) => unknown;

const RESOURCES = "node_modules/react-native-worklets/Common/cpp/worklets/Resources";
/** What the engine's library hands over, each kind by a function of its own. */
const KINDS = ["", "String", "Number", "Boolean", "BigInt", "Undefined", "Null", "Array", "HostObject"];
/** Nobody looks at what moves. */
const UNSEEN = ["_updateProps", "_dispatchCommand", "_measure", "_notifyAboutProgress", "_notifyAboutEnd"];

/**
 * The engine in which animations and gestures run. It knows nothing of the app's code: functions come as text, with
 * copies of what they use, and can't call the app's other functions.
 */
export class Worklets {
  readonly #phone: Phone;
  readonly #app: Engine;
  readonly #own = new Engine();
  /** What an engine got that stands for something, and how that is made in either of them. */
  readonly #sent = new WeakMap<object, Arrive>();

  constructor(phone: Phone, app: Engine) {
    this.#phone = phone;
    this.#app = app;
  }

  /** Gives both engines what the animations' libraries expect of the phone. */
  install(root: string): void {
    const app = this.#app;
    const { setTimeout, requestAnimationFrame, performance } = this.#phone.clock;
    const send = (value: unknown) => this.#send(value, this.#own);
    const callApp = (run: unknown, values: unknown) =>
      setTimeout(() => {
        const [call, args] = [run, values].map((each) => this.#bring(each, this.#own, app));
        if (typeof call === "function") call(...(Array.isArray(args) ? args : []));
      }, 0);
    Object.assign(app.global, {
      __RUNTIME_KIND: 1,
      __workletsModuleProxy: this.#moduleOf(app),
      _WORKLETS_VERSION_CPP: require("react-native-worklets/package.json").version,
    });
    Object.assign(this.#own.global, {
      ...Object.fromEntries(KINDS.map((kind) => [`_createSerializable${kind}`, send])),
      ...Object.fromEntries(UNSEEN.map((name) => [name, () => null])),
      __RUNTIME_KIND: 2,
      __workletsModuleProxy: this.#moduleOf(this.#own),
      _getAnimationTimestamp: () => performance.now(),
      _scheduleHostFunctionOnJS: callApp,
      _scheduleRemoteFunctionOnJS: callApp,
      _toString: String,
      global: this.#own.global,
      performance,
      requestAnimationFrame,
    });
    for (const name of ["CustomSerializable", "ShareableGuest", "ShareableHost", "Value"]) {
      const source = readFileSync(join(root, RESOURCES, `${name}Unpacker.cpp`), "utf8");
      const code = /R"DELIMITER__\(([\s\S]*)\)DELIMITER__"/.exec(source)?.[1] ?? "";
      this.#own.run(code);
      // The app has the others in its bundle.
      if (name === "Value") app.run(code);
    }
  }

  /** Gives an engine an object that stands for something. */
  #hand(engine: Engine, arrive: Arrive): object {
    const sent = engine.run("({})");
    this.#sent.set(sent, arrive);
    return sent;
  }

  #send(value: unknown, home: Engine): object {
    const made = new Map<Engine, unknown>();
    return this.#hand(home, (engine) => {
      if (!made.has(engine)) made.set(engine, this.#bring(value, home, engine));
      return made.get(engine);
    });
  }

  /** Makes a value of one engine anew in another. */
  #bring(value: unknown, home: Engine, engine: Engine): unknown {
    if (value === null || (typeof value !== "object" && typeof value !== "function")) return value;
    const arrive = this.#sent.get(value);
    if (arrive) return arrive(engine);
    if ("REANIMATED_MAGIC_KEY" in value) return value;
    const bring = (part: unknown) => this.#bring(part, home, engine);
    if (Array.isArray(value)) return engine.take(value.map(bring));
    const isWorklet = "__workletHash" in value;
    if (typeof value === "function" && !isWorklet) {
      if (engine === home) return value;
      const stand = this.#hand(engine, (next) => this.#bring(value, home, next));
      return engine.global.__valueUnpacker(stand, "RemoteFunction", value.name);
    }
    const copy = Object.fromEntries(Object.entries(value).map(([name, part]) => [name, bring(part)]));
    if (isWorklet) this.#checkCalls(copy);
    return isWorklet || "__init" in value
      ? engine.global.__valueUnpacker(engine.take(copy), "Worklet")
      : engine.take(copy);
  }

  /** Calls of the app's other functions end it. Here they are found in gestures, too, which nobody makes. */
  #checkCalls(worklet: Record<string, unknown>): void {
    const code = String(Object(worklet.__initData).code);
    for (const [name, used] of Object.entries(Object(worklet.__closure))) {
      const isCalled = new RegExp(String.raw`(?<![\w$.])${name.replaceAll("$", "\\$")}\(`).test(code);
      if (isCalled && typeof used === "function" && "__remoteFunction" in used) {
        const { bundle } = this.#phone;
        const source = bundle.sourceAt(bundle.code.indexOf(`${/\w+(?=\()/.exec(code)?.[0]}Factory(`));
        this.#phone.report(`An animation can't call ${name}, which is no worklet: ${source}`);
      }
    }
  }

  #run(worklet: unknown): unknown {
    const run = this.#bring(worklet, this.#app, this.#own);
    return typeof run === "function" ? run() : undefined;
  }

  /** The library's native module, as one of the engines has it. */
  #moduleOf(home: Engine): object {
    const soon = (worklet: unknown) => void this.#phone.clock.setTimeout(() => this.#run(worklet), 0);
    const now = (worklet: unknown) => this.#bring(this.#run(worklet), this.#own, home);
    const known: Record<string, unknown> = {
      scheduleOnUI: soon,
      scheduleOnRuntimeWithId: (_: unknown, worklet: unknown) => soon(worklet),
      runOnUISync: now,
      runOnRuntimeSyncWithId: (_: unknown, worklet: unknown) => now(worklet),
      createShareable: (host: unknown, initial: unknown, _: unknown, forHost: unknown, forGuest: unknown) => {
        let shared: unknown;
        const arrive: Arrive = (engine) => {
          const [value, decorate] = [initial, engine === this.#own ? forHost : forGuest].map((part) =>
            this.#bring(part, home, engine),
          );
          const { __shareableHostUnpacker: own, __shareableGuestUnpacker: guest } = engine.global;
          if (engine === this.#own) return (shared ??= own(value, decorate));
          return guest(host, this.#hand(engine, arrive), decorate);
        };
        return this.#hand(home, arrive);
      },
    };
    const others = (name: string) =>
      name.startsWith("createSerializable") ? (value: unknown) => this.#send(value, home) : () => undefined;
    return new Proxy(known, { get: (_, name) => known[String(name)] ?? others(String(name)) });
  }
}
