import type { ReactElement, ReactNode } from "react";
import { withCaptureMarks } from "./captureMarks";

export { klCase, klNum } from "./greenlandicEndings";

/** In the order in which they are offered. */
export const LOCALES = ["da", "en", "kl"] as const;
export type Locale = (typeof LOCALES)[number];

export const DEFAULT_LOCALE: Locale = "da";

/** How numbers and dates are formatted: in Greenlandic as in Danish. */
export const INTL_TAG = { da: "da-DK", en: "en-GB", kl: "da-DK" } as const satisfies Record<Locale, string>;
export type IntlTag = (typeof INTL_TAG)[Locale];

export function isLocale(value: unknown): value is Locale {
  return LOCALES.some((locale) => locale === value);
}

type AnyTexts = Record<string, string | ((...args: never[]) => unknown)>;

/** An entry as every language may write it: the Danish text gives its arguments, not its wording. */
type Entry<Danish> = Danish extends (...args: infer Args) => infer Result
  ? (...args: Args) => Result extends string ? string : Result extends ReactElement ? ReactNode : Result
  : string;
type Entries<Danish> = { readonly [Key in keyof Danish]: Entry<Danish[Key]> };

/** One family of texts, with the same keys in every language: no language falls back on another. */
export type MessageCatalog<Texts> = { readonly [L in Locale]: Texts };

/** The compiler takes keys and arguments from the Danish texts, so arguments have their types written out there. */
interface Declaration<Danish> {
  da: Danish & Entries<NoInfer<Danish>>;
  en: NoInfer<Entries<Danish>>;
  kl: NoInfer<Entries<Danish>>;
}

/** Declares a catalog. A language that lacks a key, or has one too many, doesn't compile. */
export function defineMessages<Danish extends AnyTexts>(
  catalog: Declaration<Danish>,
): MessageCatalog<Entries<Danish>> {
  return catalog;
}

/** Declares a catalog whose texts the server's own pages show as well: these can be traced on captured screens. */
export function defineSharedMessages<Danish extends AnyTexts>(
  catalog: Declaration<Danish>,
): MessageCatalog<Entries<Danish>> {
  return process.env.EXPO_PUBLIC_KAVRO_CAPTURE_TEXTS === "1" ? withCaptureMarks(catalog) : catalog;
}

/** For code outside screens; screens call `useT`. */
export function translate<Texts>(catalog: MessageCatalog<Texts>, locale: Locale): Texts {
  return catalog[locale];
}

/** The language that an Accept-Language header asks for: Danish when it asks for nothing, else English. */
export function pickLocale(header?: string | null): Locale {
  const wanted = (header ?? "")
    .split(",")
    .map((piece) => {
      const [language = "", ...parameters] = piece.split(";").map((part) => part.trim());
      const weight = parameters.find((parameter) => parameter.startsWith("q="));
      return {
        language: language.toLowerCase().split("-")[0],
        weight: weight === undefined ? 1 : Number(weight.slice(2)),
      };
    })
    .filter(({ language, weight }) => language && language !== "*" && weight > 0)
    .sort((a, b) => b.weight - a.weight);
  if (wanted.length === 0) return DEFAULT_LOCALE;
  return wanted.map(({ language }) => language).find(isLocale) ?? "en";
}
