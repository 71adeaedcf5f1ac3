import { createContext, useContext, type ReactNode } from "react";
import { DEFAULT_LOCALE, INTL_TAG, type IntlTag, type Locale, type MessageCatalog } from "./locales";

/** Screens reach all of it through this module; what must do without React imports `locales`. */
export {
  DEFAULT_LOCALE,
  INTL_TAG,
  LOCALES,
  defineMessages,
  isLocale,
  klCase,
  klNum,
  translate,
  type Locale,
  type MessageCatalog,
} from "./locales";

const LocaleContext = createContext<Locale>(DEFAULT_LOCALE);

/** Stands at the root of the signed-in screens, so that a change of the account's language redraws them all. */
export function LocaleProvider({ locale, children }: { locale: Locale; children: ReactNode }) {
  return <LocaleContext value={locale}>{children}</LocaleContext>;
}

export function useLocale(): Locale {
  return useContext(LocaleContext);
}

/** How numbers and dates are formatted on this screen. */
export function useIntlTag(): IntlTag {
  return INTL_TAG[useLocale()];
}

/** The texts of a catalog in the user's language. */
export function useT<Texts>(catalog: MessageCatalog<Texts>): Texts {
  return catalog[useLocale()];
}
