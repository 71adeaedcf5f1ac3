/*
 * Holds the wording of the tabs page in Danish, English and Greenlandic, with a description for
 * each tab that can be hidden. The descriptions lie in one table per language, and the messages
 * reach them through a function that takes the tab's key. The chat texts say that the chat can't
 * be turned off again, which agrees with the locked switch in `GroupChatSection`; the two must
 * change together.
 */
import { defineMessages } from "@/ui/text/locales";
import type { ToggleableTab } from "./toggleableTabs";

/**
 * A record over the whole union makes the compiler ask for a text per tab: a key added to
 * `TOGGLEABLE_TABS` won't compile until all three tables have it.
 */
type Descriptions = Record<ToggleableTab, string>;

/**
 * The keys are the tab identifiers used in `hiddenTabs`, so they stay the same in all three
 * tables; only the values are translated.
 */
const DESCRIPTIONS_DA: Descriptions = {
  begivenheder: "Kalender og begivenheder for gruppen",
  medlemmer: "Liste over gruppens medlemmer",
  medier: "Billeder og videoer delt i gruppen",
  dokumenter: "Filer og dokumenter uploadet til gruppen",
  undergrupper: "Liste over gruppens undergrupper",
};
const DESCRIPTIONS_EN: Descriptions = {
  begivenheder: "Calendar and events for the group",
  medlemmer: "List of the group's members",
  medier: "Pictures and videos shared in the group",
  dokumenter: "Files and documents uploaded to the group",
  undergrupper: "List of the group's subgroups",
};
const DESCRIPTIONS_KL: Descriptions = {
  begivenheder: "Eqimattat ullorsiutaat pisussaallu",
  medlemmer: "Eqimattat ilaasortaasa allattorsimaffiat",
  medier: "Assit videotillu eqimattani siammarterneqartut",
  dokumenter: "Filit allakkiallu eqimattanut nassiunneqartut",
  undergrupper: "Eqimattat ataaniittut allattorsimaffiat",
};

/** The texts of the page that chooses a group's tabs. `groupMessages` has the names of the tabs. */
export const tabsMessages = defineMessages({
  da: {
    // A function, so that the page can look up a description while it runs through the tabs:
    // "medlemmer" gives "Liste over gruppens medlemmer". The key's type is written out here and
    // inferred in the other languages.
    tabDescription: (key: ToggleableTab) => DESCRIPTIONS_DA[key],
    emojisTab: "Emojis",
    emojisTabDescription: "Gruppens egne emojis, som medlemmerne kan bruge i opslag og kommentarer",
    tabsFootnote: "Skjulte faner vises ikke for nogen. Opslag kan ikke skjules.",
    groupChat: "Gruppechat",
    groupChatHelp: "En chat for alle gruppens medlemmer, som en fane efter Opslag. Kan ikke slås fra igen.",
    groupChatTurnOn: "Slå gruppechat til",
    groupChatOnTitle: "Slå gruppechat til?",
    groupChatOnBody:
      "Alle gruppens medlemmer kommer med i chatten, og nye medlemmer kommer med, når de bliver optaget. Gruppechatten kan ikke slås fra igen.",
    groupChatOn: "Slå til",
  },
  en: {
    // Reads the English table; a mix-up of tables would still compile, as all three have the same
    // type.
    tabDescription: (key) => DESCRIPTIONS_EN[key],
    emojisTab: "Emojis",
    emojisTabDescription: "The group's own emojis, which members can use in posts and comments",
    tabsFootnote: "Hidden tabs aren't shown to anyone. Posts can't be hidden.",
    groupChat: "Group chat",
    groupChatHelp: "A chat for all members of the group, as a tab after Posts. It can't be turned off again.",
    groupChatTurnOn: "Turn on group chat",
    groupChatOnTitle: "Turn on group chat?",
    groupChatOnBody:
      "All members of the group join the chat, and new members join it when they are admitted. The group chat can't be turned off again.",
    groupChatOn: "Turn on",
  },
  kl: {
    tabDescription: (key) => DESCRIPTIONS_KL[key],
    emojisTab: "Emojit",
    emojisTabDescription:
      "Eqimattat namminneq emojii, ilaasortat allagarsiussani oqaaseqaatinilu atorsinnaasaat",
    tabsFootnote:
      "Quppernerit isertorneqartut kimulluunniit takutinneqanngillat. Allagarsiussat isertorneqarsinnaanngillat.",
    groupChat: "Eqimattat oqaloqatigiinnerat",
    groupChatHelp:
      "Eqimattani ilaasortanut tamanut oqaloqatigiinneq, Allagarsiussat kingorna quppernertut. Qamitseqqinneqarsinnaanngilaq.",
    groupChatTurnOn: "Eqimattat oqaloqatigiinnerat ikiguk",
    groupChatOnTitle: "Eqimattat oqaloqatigiinnerat ikiniarpiuk?",
    groupChatOnBody:
      "Eqimattani ilaasortat tamarmik oqaloqatigiinnermi peqataalissapput, ilaasortallu nutaat ilaasortanngorunik peqataalissallutik. Eqimattat oqaloqatigiinnerat qamitseqqinneqarsinnaanngilaq.",
    groupChatOn: "Ikiguk",
  },
});
