import { useApi } from "@/session/api/ApiContext";
import type { Api } from "@/session/api/createApi";
import { oncePerUser } from "@/session/cache/oncePerUser";
import { RecordWriter } from "@/session/cache/RecordWriter";
import type { Me } from "@/session/records";
import { useAuthMaybe } from "@/session/useAuth";
import { useMe } from "@/shell/useShell";
import { adoptAccountTheme, themeChoice, type ThemeChoice } from "@/ui/appearance";
import { adoptAccountLook, getLook, type LookChoices } from "@/ui/look";
import { accountBehindUntil } from "./accountBehind";

interface Appearance extends LookChoices {
  theme: ThemeChoice;
}

/** Where the choices stand: what this phone shows and has stored. */
const PHONE = {
  read: (): Partial<Me> => ({ ...getLook(), theme: themeChoice() }),
  patch: (choices: Partial<Me>) => {
    adoptAccountTheme(choices.theme);
    adoptAccountLook(choices);
  },
};

const writerOf = oncePerUser(
  (api: Api, refreshMe: (() => Promise<void>) | undefined) =>
    new RecordWriter<Partial<Me>, Partial<Appearance>>(
      {
        ...PHONE,
        settled: (failed) => {
          if (failed) void refreshMe?.();
        },
      },
      async (choice) => (await api.updateMe(choice)).data ?? choice,
      (choice) => choice,
    ),
);

/**
 * Gives the way to change how the app looks: at once and on this phone, then on the account if it has the setting, so
 * that the user's other devices follow. What the account refuses goes back, and the refusal is for the caller to tell.
 */
export function useSaveAppearance(): (choice: Partial<Appearance>) => Promise<void> {
  const api = useApi();
  const auth = useAuthMaybe();
  const me = useMe();
  return async (choice) => {
    if (!me || !Object.keys(choice).every((setting) => setting in me)) return PHONE.patch(choice);
    const saved = writerOf(api, auth?.refreshMe).update(choice);
    accountBehindUntil(saved.then(() => auth?.refreshMe()));
    await saved;
  };
}
