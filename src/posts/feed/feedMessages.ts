/*
 * Holds the feed's texts in Danish, English and Greenlandic under the same keys. The failure,
 * loading and empty panels, the list's footer and the pill read them through useT. MoreFooter is
 * given the whole set as its texts, so loadingMore and moreFailed must keep their names.
 */
import { defineMessages } from "@/ui/text/locales";

export const feedMessages = defineMessages({
  da: {
    loadingFeed: "Henter dit feed",
    feedFailed: "Dit feed kunne ikke hentes",
    emptyTitle: "Der er ingen opslag at vise endnu",
    emptyText: "Udforsk grupper og find fællesskaber at følge med i.",
    explore: "Udforsk grupper",
    loadingMore: "Indlæser flere opslag...",
    moreFailed: "Flere opslag kunne ikke hentes. Tryk for at prøve igen.",
    // Functions, since both the word and the place of the number depend on the language. One has
    // its own form; 3 gives "3 nye opslag".
    newPosts: (n: number) => (n === 1 ? "1 nyt opslag" : `${n} nye opslag`),
  },
  en: {
    loadingFeed: "Loading your feed",
    feedFailed: "Couldn't load your feed",
    emptyTitle: "There are no posts to show yet",
    emptyText: "Explore groups and find communities to follow.",
    explore: "Explore groups",
    loadingMore: "Loading more posts…",
    moreFailed: "Couldn't load more posts. Tap to try again.",
    newPosts: (n) => (n === 1 ? "1 new post" : `${n} new posts`),
  },
  kl: {
    loadingFeed: "Allagarsiussat aaneqarput",
    feedFailed: "Allagarsiussat aaneqarsinnaanngillat",
    emptyTitle: "Suli allagarsiussaqanngilaq",
    emptyText: "Eqimattat misissukkit, malinnaaffigerusutatillu nassaarikkit.",
    explore: "Eqimattat misissukkit",
    loadingMore: "Allagarsiussat amerlanerit aaneqarput...",
    moreFailed: "Allagarsiussat amerlanerit aaneqarsinnaanngillat. Misileeqqiniaruit tooruk.",
    // The number comes last here: 3 gives "allagarsiussat nutaat 3".
    newPosts: (n) => (n === 1 ? "allagarsiussaq nutaaq 1" : `allagarsiussat nutaat ${n}`),
  },
});
