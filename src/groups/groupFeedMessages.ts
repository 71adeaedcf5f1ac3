/*
 * Holds the labels for sorting a list of posts in Danish, English and Greenlandic, under the same
 * keys in each language.
 */
import { defineSharedMessages } from "@/ui/text/locales";

/** The orders of a list of posts. */
export const groupFeedMessages = defineSharedMessages({
  da: {
    // Only this entry spells out the type of label; the other languages take it from the context.
    sortPostsBy: (label: string) => `Sortér opslag: ${label}`,
    sortNewest: "Seneste opslag",
    sortRecentComments: "Seneste kommentarer",
    sortPopular: "Populært",
  },
  en: {
    sortPostsBy: (label) => `Sort posts: ${label}`,
    sortNewest: "Latest posts",
    sortRecentComments: "Latest comments",
    sortPopular: "Popular",
  },
  kl: {
    sortPostsBy: (label) => `Allagarsiussat tulleriiaakkit: ${label}`,
    sortNewest: "Allagarsiussat kingulliit",
    sortRecentComments: "Oqaaseqaatit kingulliit",
    sortPopular: "Nuannarineqarnerpaat",
  },
});
