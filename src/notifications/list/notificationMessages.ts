import { defineMessages } from "@/ui/text/locales";

/** The texts of the notifications tab. Those of the notifications themselves are written by the server. */
export const notificationMessages = defineMessages({
  da: {
    title: "Notifikationer",
    settings: "Indstillinger for notifikationer",
    markAllRead: "Marker alle som læst",
    loading: "Indlæser notifikationer",
    loadFailed: "Kunne ikke hente notifikationer",
    empty: "Ingen notifikationer endnu",
    noUnread: "Ingen ulæste notifikationer",
    loadingMore: "Indlæser flere…",
    delete: "Slet notifikation",
    today: "I dag",
    earlier: "Tidligere",
  },
  en: {
    title: "Notifications",
    settings: "Notification settings",
    markAllRead: "Mark all as read",
    loading: "Loading notifications",
    loadFailed: "Couldn't load notifications",
    empty: "No notifications yet",
    noUnread: "No unread notifications",
    loadingMore: "Loading more…",
    delete: "Delete notification",
    today: "Today",
    earlier: "Earlier",
  },
  kl: {
    title: "Nalunaarutit",
    settings: "Nalunaarutit inissiiffii",
    markAllRead: "Tamaasa atuarneqartutut nalunaaqutserikkit",
    loading: "Nalunaarutit aaneqarput",
    loadFailed: "Nalunaarutit aaneqarsinnaanngillat",
    empty: "Suli nalunaaruteqanngilaq",
    noUnread: "Nalunaarutinik atuarneqanngitsoqanngilaq",
    loadingMore: "Amerlanerit aaneqarput…",
    delete: "Nalunaarut peeruk",
    today: "Ullumi",
    earlier: "Siusinnerusukkut",
  },
});
