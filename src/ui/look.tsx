import { createContext, useContext, type ReactNode } from "react";
import { phoneSetting } from "@/platform/spoken/accessibility";
import { readSecret } from "@/platform/secureStore";
import { keepChoice } from "./keepChoice";
import { createStore, useStore } from "./store";

/** In the order in which they are offered. */
export const TEXT_SIZES = ["small", "normal", "large", "larger"] as const;
export type TextSize = (typeof TEXT_SIZES)[number];

export const TEXT_SCALE: Readonly<Record<TextSize, number>> = {
  small: 0.9,
  normal: 1,
  large: 1.15,
  larger: 1.3,
};

/** What the user chooses for themselves; the phone's own settings add to it. */
export interface LookChoices {
  textSize: TextSize;
  boldText: boolean;
  highContrast: boolean;
}

interface LookSources extends LookChoices {
  /** Android doesn't tell apps whether its bold text is on, so this stays false. */
  phoneBold: boolean;
  phoneContrast: boolean;
}

/** How text and colours are drawn. A change makes a new record, so compare by identity. */
export interface Look extends Readonly<LookSources> {
  readonly scale: number;
  readonly bold: boolean;
  readonly contrast: boolean;
}

const STORAGE_KEYS: Readonly<Record<keyof LookChoices, string>> = {
  textSize: "kavro.textSize",
  boldText: "kavro.boldText",
  highContrast: "kavro.highContrast",
};

function lookFrom(sources: LookSources): Look {
  return {
    ...sources,
    scale: TEXT_SCALE[sources.textSize],
    bold: sources.boldText || sources.phoneBold,
    contrast: sources.highContrast || sources.phoneContrast,
  };
}

export const DEFAULT_LOOK: Look = lookFrom({
  textSize: "normal",
  boldText: false,
  highContrast: false,
  phoneBold: false,
  phoneContrast: false,
});

const store = createStore(DEFAULT_LOOK);

/** For code outside screens; screens call `useLook`. */
export function getLook(): Look {
  return store.get();
}

function changeLook(change: Partial<LookSources>): void {
  store.set(lookFrom({ ...getLook(), ...change }));
}

function isTextSize(value: unknown): value is TextSize {
  return TEXT_SIZES.some((size) => size === value);
}

export function setLookChoice<Key extends keyof LookChoices>(key: Key, value: LookChoices[Key]): void {
  if (getLook()[key] !== value) changeLook({ [key]: value });
  keepChoice(STORAGE_KEYS[key], value);
}

/** Takes over what the account says; a field that is missing or not understood leaves the device's own choice. */
export function adoptAccountLook(account: { [Key in keyof LookChoices]?: unknown }): void {
  const { textSize, boldText, highContrast } = account;
  const own = getLook();
  if (isTextSize(textSize) && textSize !== own.textSize) setLookChoice("textSize", textSize);
  if (typeof boldText === "boolean" && boldText !== own.boldText) setLookChoice("boldText", boldText);
  if (typeof highContrast === "boolean" && highContrast !== own.highContrast)
    setLookChoice("highContrast", highContrast);
}

/** Puts the stored choices in place before anything is drawn. Throws when the store can't be read. */
export function restoreLook(): void {
  const textSize = readSecret(STORAGE_KEYS.textSize);
  const boldText = readSecret(STORAGE_KEYS.boldText) === "1";
  const highContrast = readSecret(STORAGE_KEYS.highContrast) === "1";
  changeLook({ textSize: isTextSize(textSize) ? textSize : "normal", boldText, highContrast });
}

/** Follows the phone's high-contrast text for as long as the app runs. */
export function followPhoneContrast(): void {
  const take = (phoneContrast: boolean) => {
    if (phoneContrast !== getLook().phoneContrast) changeLook({ phoneContrast });
  };
  try {
    const setting = phoneSetting("highTextContrast");
    setting.read().then(take, () => {});
    setting.onChange(take);
  } catch {
    // A phone without the setting keeps the user's own choice alone.
  }
}

const LookContext = createContext(DEFAULT_LOOK);

/** Stands at the root, so that a change of look redraws every screen at once. */
export function LookProvider({ children }: { children: ReactNode }) {
  const look = useStore(store);
  return <LookContext value={look}>{children}</LookContext>;
}

export function useLook(): Look {
  return useContext(LookContext);
}
