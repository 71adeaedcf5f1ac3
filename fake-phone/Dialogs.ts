import type { Answers } from "./nativeModules";
import type { Phone } from "./Phone";

interface Options {
  title: string;
  message: string;
  buttonPositive?: string;
  buttonNegative?: string;
  buttonNeutral?: string;
}

interface Dialog {
  options: Options;
  tell: (...action: unknown[]) => void;
}

const ACTIONS = { buttonClicked: "buttonClicked", dismissed: "dismissed" };
const BUTTONS = { buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 } as const;

/**
 * React Native's dialogs, as its `DialogModule` has them: a new one dismisses the one that stands, and one that is asked
 * for while the app isn't in front never comes.
 */
export class Dialogs {
  /** Until then, each is a fault. */
  areExpected = false;
  isInFront = true;
  #standing: Dialog | null = null;

  constructor(private readonly phone: Phone) {}

  /** What stands: its title and its text. */
  get text(): string | null {
    const { title, message } = this.#standing?.options ?? {};
    return title === undefined ? null : `${title} ${message}`.trim();
  }

  answer(button: string): void {
    const { options, tell } = this.#standing ?? {};
    const [, key] =
      Object.entries(BUTTONS).find(([place]) => Reflect.get(options ?? {}, place) === button) ?? [];
    if (!tell || key === undefined) throw new Error(`No dialog offers ${button}. There stands: ${this.text}`);
    this.#standing = null;
    tell(ACTIONS.buttonClicked, key);
  }

  /** They go with the app. */
  end(): void {
    this.#standing = null;
    this.isInFront = true;
  }

  readonly module: Answers = {
    getConstants: () => ({ ...ACTIONS, ...BUTTONS }),
    showAlert: (options: Options, _failed: unknown, tell: Dialog["tell"]) => {
      if (!this.areExpected)
        this.phone.report(`The phone shows an alert: ${options.title} ${options.message}`);
      if (!this.isInFront) return;
      const before = this.#standing;
      this.#standing = { options, tell };
      before?.tell(ACTIONS.dismissed);
    },
  };
}
