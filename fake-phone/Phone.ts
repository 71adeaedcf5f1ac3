import { setImmediate as nextTurn } from "node:timers/promises";
import { format } from "node:util";
import FakeTimers, { type Clock } from "@sinonjs/fake-timers";
import { createAnswers } from "./answers";
import type { Bundle } from "./Bundle";
import { Dialogs } from "./Dialogs";
import { Engine } from "./Engine";
import { readExpoModules } from "./expoModules";
import { createModule, type Answers } from "./nativeModules";
import type { NativeModule } from "./offers";
import { readReactNativeModules } from "./reactNativeModules";
import { INSETS, isControl, nameOf, Screen, SIZE, type Node } from "./Screen";
import { createTouch } from "./touches";
import { Worklets } from "./Worklets";

const FRAME_MS = 16;
/** How long a quick finger stays down, and then away. */
const TAP_MS = 64;
/** What the app may take to show something, in its own time. */
const PATIENCE_MS = 10_000;
/** Packages ask for these and can do without; the app's own, which begin with its name, are still to come. */
const ABSENT = new Set([
  "$$typeof",
  "EXDevLauncher",
  "ExpoGo",
  "ExpoModulesCoreJSLogger",
  "NativeModulesProxy",
  "NativeUnimoduleProxy",
  "RNEdgeToEdge",
  "RNVectorIconsManager",
  "RNVectorIconsModule",
]);
const NAMED_MODULE = /(?:equire(?:Optional)?NativeModule|TurboModuleRegistry\.get\w*)\)?\("(\w+)"/g;
/** What this engine has and the phone's (Hermes) lacks. */
const FOREIGN = `
  for (const name of ["DisplayNames", "ListFormat", "Locale", "PluralRules", "RelativeTimeFormat", "Segmenter"]) delete Intl[name];
  for (const name of ["Atomics", "FinalizationRegistry", "SharedArrayBuffer", "WebAssembly"]) delete globalThis[name];
  delete Array.prototype.toSorted;
`;

interface Options {
  /** The project's folder. */
  root: string;
  bundle: Bundle;
  /** The app's configuration, as a build writes it into the app. */
  config: unknown;
  /** Hears what a phone's log would tell, each time that it happens. */
  report: (fault: string) => void;
}

/** A phone with the app on it. Whoever uses it finds things by their names, as with a screen reader. */
export class Phone {
  /** The server carries out the next request to such an address, but its answer never comes. */
  lostAnswer: RegExp | null = null;
  /** No request reaches the server. */
  isOffline = false;
  /** The system ends the app behind the camera, once a picture was taken. */
  endsBehindCamera = false;
  isKeyboardUp = false;
  readonly dialogs = new Dialogs(this);
  /** What started the app. */
  link: string | null = null;
  clock: Clock = FakeTimers.createClock(Date.now());
  readonly bundle: Bundle;
  readonly #options: Options;
  readonly #modules: Map<string, NativeModule>;
  readonly #views: Set<string>;
  readonly #answers: Record<string, Answers>;
  readonly #work = new Set<Promise<unknown>>();
  #app = new Engine();
  #screen = new Screen(
    () => {},
    () => {},
  );

  constructor(options: Options) {
    this.#options = options;
    const { root, bundle, config } = options;
    this.bundle = bundle;
    const reactNative = readReactNativeModules(root);
    this.#modules = new Map([...reactNative.modules, ...readExpoModules(root)]);
    this.#views = reactNative.views;
    this.#answers = createAnswers(this, config);
    process.on("unhandledRejection", (reason) => this.report(reason));
    // Here and not when they are used: many are only asked for on a press that nobody makes here.
    for (const { 1: name = "", index = 0 } of bundle.code.matchAll(NAMED_MODULE)) {
      const source = this.#modules.has(name) ? "" : bundle.sourceAt(index);
      if (source.startsWith("src/")) options.report(`No native module is called ${name}: ${source}`);
    }
  }

  /** Starts the app, by a link if there is one. What ran of it before is gone, as when the system has ended it. */
  start(link: string | null = null): void {
    const { root } = this.#options;
    this.link = link;
    this.dialogs.end();
    this.#app = new Engine();
    this.#app.run(FOREIGN);
    const app = this.#app.global;
    // What fails out here is an error in there, too.
    Object.setPrototypeOf(Error.prototype, app.Error.prototype);
    // The clock fakes what it finds, and its timers are numbers like these.
    Object.assign(app, { setTimeout: () => 0, clearTimeout() {}, performance: { now: () => 0 } });
    const clock = FakeTimers.withGlobal(app).createClock(this.clock.now);
    this.clock = clock;
    this.isKeyboardUp = false;
    this.#screen = new Screen(
      (node) => this.#welcome(node),
      (field, command) => this.clock.setTimeout(() => this.#turnTo(field, command), 0),
    );
    this.#answers.NativeDOMCxx = this.#screen.elements;
    new Worklets(this, this.#app).install(root);

    const made = new Map<string, unknown>();
    const moduleNamed = (name: string): unknown => {
      const native = this.#modules.get(name);
      if (!native) {
        if (!ABSENT.has(name) && !name.startsWith("Kavro")) this.report(`No native module is called ${name}`);
        return null;
      }
      if (!made.has(name)) made.set(name, createModule(name, native, this.#answers[name] ?? {}, this));
      return made.get(name);
    };
    const modules = new Proxy(
      {},
      { get: (_, name) => (typeof name === "string" ? moduleNamed(name) : null) },
    );
    Object.assign(app, clock, {
      global: app,
      TextEncoder,
      atob,
      btoa,
      console: {
        ...Object.fromEntries(Object.keys(console).map((name) => [name, () => {}])),
        warn: (...said: unknown[]) => this.report(format(...said)),
        error: (...said: unknown[]) => this.report(format(...said)),
      },
      expo: {
        ...globalThis.expo,
        modules,
        getViewConfig: (name: string) =>
          this.#modules.has(name) ? { validAttributes: {}, directEventTypes: {} } : null,
        installOnUIRuntime() {},
      },
      HermesInternal: { hasPromise: () => true, getRuntimeProperties: () => ({}) },
      nativeFabricUIManager: this.#screen.manager,
      nativeModuleProxy: modules,
      nativePerformanceNow: () => clock.performance.now(),
      __turboModuleProxy: moduleNamed,
      __nativeComponentRegistry__hasComponent: (name: string) => this.#hasView(name),
      RN$Bridgeless: true,
      RN$LegacyInterop_UIManager_getConstants: () => ({}),
      RN$LegacyInterop_UIManager_getConstantsForViewManager: (name: string) =>
        this.#hasView(name) ? {} : null,
      RN$registerCallableModule() {},
      RN$handleException: (error: unknown) => {
        this.report(error);
        return true;
      },
    });
    this.call(() => {
      this.#app.run(this.bundle.code, this.bundle.file);
      app.RN$AppRegistry.runApplication("main", this.take({ rootTag: 1, initialProps: {}, fabric: true }), 1);
    });
  }

  /** Lets time pass on the phone. It stands still while the server answers. */
  async pass(ms: number): Promise<void> {
    for (let left = ms; left > 0; left -= FRAME_MS) {
      await nextTurn();
      while (this.#work.size > 0) {
        await Promise.race(this.#work).catch(() => {});
        await nextTurn();
      }
      this.call(() => this.clock.tick(FRAME_MS));
    }
  }

  /** Waits until something shows that has this name or fits it, and gives the topmost. */
  async see(name: string | RegExp, fits: (node: Node) => boolean = () => true): Promise<Node> {
    const isNamed = (text: unknown) => (typeof name === "string" ? text === name : name.test(String(text)));
    for (let waited = 0; waited < PATIENCE_MS; waited += 100) {
      const found = [...this.#screen.nodes()]
        .reverse()
        .find((node) => fits(node) && [nameOf(node), node.props.text].some(isNamed));
      if (found) return found;
      await this.pass(100);
    }
    throw new Error(`Nothing is called ${name}. There is to press: ${this.controls().join(" | ")}`);
  }

  /** The names of what can be pressed. */
  controls(): string[] {
    return [...this.#screen.nodes()].filter(isControl).map((node) => nameOf(node).slice(0, 60));
  }

  /** Presses as a screen reader does. */
  async press(name: string | RegExp): Promise<void> {
    this.#tell(await this.see(name, isControl), "topClick", {});
    await this.pass(500);
  }

  /** Taps with a finger, which may tap again at once. */
  async tap(name: string | RegExp): Promise<void> {
    const control = await this.see(name, isControl);
    for (const type of ["topTouchStart", "topTouchEnd"]) {
      this.#tell(control, type, createTouch(control, type, this.clock.performance.now()));
      await this.pass(TAP_MS);
    }
  }

  async type(name: string | RegExp, text: string): Promise<void> {
    const field = await this.see(name, ({ view }) => view.name.includes("TextInput"));
    if (field.view.name === "EnrichedTextInputView") {
      this.#tell(field, "topInputFocus", {});
      this.#tell(field, "topChangeHtml", { value: `<html>\n<p>${text}</p>\n</html>` });
    } else this.#tell(field, "topChange", { text, eventCount: 1 });
    await this.pass(500);
  }

  /** The back key. The keyboard has it first, whose field stays focused, and then the window of an open sheet. */
  async back(): Promise<void> {
    const sheet = [...this.#screen.nodes()].reverse().find(({ view }) => view.name === "RCTModalHostView");
    if (this.isKeyboardUp) this.#showKeyboard(false);
    else if (sheet) this.#tell(sheet, "topRequestClose", {});
    else this.emit("hardwareBackPress", null);
    await this.pass(500);
  }

  /** Puts another app in front, or this one again. */
  async showApp(isInFront: boolean): Promise<void> {
    this.dialogs.isInFront = isInFront;
    this.emit("appStateDidChange", { app_state: isInFront ? "active" : "background" });
    await this.pass(500);
  }

  /** Shows a screen by its route. */
  async open(route: string): Promise<void> {
    const { router } = this.#app.global.__r(this.bundle.moduleWith("exports.router = {"));
    this.call(() => router.push(route));
    await this.pass(1000);
  }

  // The rest is for the phone's parts.

  /** Tells of a fault, with its way through the app's own code. */
  report(fault: unknown): void {
    const { stack = "" } =
      typeof fault === "object" && fault !== null && "stack" in fault ? fault : new Error(String(fault));
    const [message, ...calls] = this.bundle.withSources(String(stack)).split(/\n(?= +at )/);
    const own = calls.filter((call) => / \(?src\//.test(call));
    this.#options.report(
      [message, ...(own.length > 0 || typeof fault === "string" ? own : calls)].join("\n"),
    );
  }

  /** Makes a value the app's own. */
  take(value: unknown): unknown {
    return this.#app.take(value);
  }

  /** Calls a function of the app's from outside. */
  call(run: Function, args: unknown[] = []): void {
    try {
      run(...args.map((each) => this.take(each)));
    } catch (error) {
      this.report(error);
    }
  }

  /** Lets the phone's time stand still until something is done. */
  hold(work: Promise<unknown>): void {
    this.#work.add(work);
    const done = () => this.#work.delete(work);
    work.then(done, done);
  }

  /** Tells the app of an event of the phone's. */
  emit(event: string, payload: unknown): void {
    this.call((own: unknown) => this.#app.global.__rctDeviceEventEmitter.emit(event, own), [payload]);
  }

  #tell(node: Node, event: string, payload: object): void {
    this.call((own: unknown) => this.#screen.emit(node, event, own), [{ ...payload, target: node.view.tag }]);
  }

  #turnTo(field: Node, command: string): void {
    if (field.view.name !== "AndroidTextInput" || !/^(?:focus|blur)$/.test(command)) return;
    this.#tell(field, command === "focus" ? "topFocus" : "topBlur", {});
    this.#showKeyboard(command === "focus");
  }

  #showKeyboard(isUp: boolean): void {
    this.isKeyboardUp = isUp;
    const { width, height } = SIZE;
    const endCoordinates = { screenX: 0, screenY: height / 2, width, height: isUp ? height / 2 : 0 };
    this.emit(isUp ? "keyboardDidShow" : "keyboardDidHide", { endCoordinates, duration: 0 });
  }

  /** What a new view hears first. */
  #welcome(node: Node): void {
    const { name } = node.view;
    if (!this.#hasView(name)) this.report(`No native view is called ${name}`);
    const layout = { x: 0, y: 0, ...SIZE };
    this.clock.setTimeout(() => {
      if (node.props.onLayout) this.#tell(node, "topLayout", { layout });
      if (name === "RNCSafeAreaProvider")
        this.#tell(node, "topInsetsChange", { frame: layout, insets: INSETS });
    }, FRAME_MS);
  }

  #hasView(name: string): boolean {
    // React Native's own ones, and those of Expo's modules.
    return /^(?:RCT|Android|ViewManagerAdapter_)/.test(name) || this.#views.has(name);
  }
}
