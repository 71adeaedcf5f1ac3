/*
 * Gives the dock's tabs their names and their spoken labels in Danish, English and Greenlandic.
 * The two label functions take a name that is already translated, so DockTab calls tab first and
 * passes its result on.
 */
import type { TabKey } from "@/shell/paths";
import { defineMessages } from "@/ui/text/locales";

const NAMES = {
  da: {
    feed: "Feed",
    grupper: "Grupper",
    begivenheder: "Begivenheder",
    beskeder: "Beskeder",
    notifikationer: "Notifikationer",
    profil: "Profil",
  },
  en: {
    feed: "Feed",
    grupper: "Groups",
    begivenheder: "Events",
    beskeder: "Messages",
    notifikationer: "Notifications",
    profil: "Profile",
  },
  kl: {
    feed: "Saqqaa",
    grupper: "Eqimattat",
    begivenheder: "Pisussat",
    beskeder: "Oqariartuutit",
    notifikationer: "Nalunaarutit",
    profil: "Profili",
  },
} as const;

export const tabMessages = defineMessages({
  da: {
    tab: (key: TabKey) => NAMES.da[key],
    tabUnread: (label: string, n: number) => `${label}, ${n} ulæste`,
    tabOffline: (label: string) => `${label}, offline`,
  },
  en: {
    tab: (key) => NAMES.en[key],
    tabUnread: (label, n) => `${label}, ${n} unread`,
    tabOffline: (label) => `${label}, offline`,
  },
  kl: {
    tab: (key) => NAMES.kl[key],
    // The word changes with the number, and the number follows it: 1 gives "atuarneqanngitsoq 1",
    // 3 gives "atuarneqanngitsut 3".
    tabUnread: (label, n) => `${label}, ${n === 1 ? "atuarneqanngitsoq 1" : `atuarneqanngitsut ${n}`}`,
    tabOffline: (label) => `${label}, attaveqanngilaq`,
  },
});
