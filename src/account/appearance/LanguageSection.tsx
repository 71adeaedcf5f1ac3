import { useUpdateMe } from "@/account/useUpdateMe";
import { queryClient } from "@/session/cache/queryClient";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { Section } from "@/ui/rows/Section";
import { useHeldChange } from "@/ui/rows/useHeldChange";
import { LOCALES, useLocale, useT, type Locale } from "@/ui/text/localisation";
import { appearanceMessages } from "./appearanceMessages";

/** The app's language, which is the account's: the texts change when the account has been read again. */
export function LanguageSection({ userId }: { userId: number }) {
  const t = useT(appearanceMessages);
  const updateMe = useUpdateMe(userId);
  const { shown, change } = useHeldChange(useLocale(), async (locale: Locale) => {
    await updateMe({ locale });
    // The server words some of its records in the user's language.
    void queryClient.invalidateQueries();
  });
  const labels = { da: t.languageDanish, en: t.languageEnglish, kl: t.languageGreenlandic };
  return (
    <Section title={t.languageHeading} footer={t.languageIntro}>
      {LOCALES.map((locale) => (
        <ChoiceRow
          key={locale}
          label={labels[locale]}
          selected={locale === shown}
          onPress={() => locale !== shown && void change(locale)}
        />
      ))}
    </Section>
  );
}
