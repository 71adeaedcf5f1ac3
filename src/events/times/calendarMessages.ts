/*
 * Holds the month page's words in three languages, with the weekday names in the order of the
 * grid's columns.
 */
import { defineMessages } from "@/ui/text/locales";

/** The words of a month's page in a calendar. */
export const calendarMessages = defineMessages({
  da: {
    previousMonth: "Forrige måned",
    nextMonth: "Næste måned",
    today: "I dag",
    /** From Monday. */
    dayNamesShort: () => ["Ma", "Ti", "On", "To", "Fr", "Lø", "Sø"],
  },
  en: {
    previousMonth: "Previous month",
    nextMonth: "Next month",
    today: "Today",
    // These serve as React keys in the header too, so no two names within a language may be alike.
    dayNamesShort: () => ["Mo", "Tu", "We", "Th", "Fr", "Sa", "Su"],
  },
  kl: {
    previousMonth: "Qaammatip siuliani",
    nextMonth: "Qaammatip tulliani",
    today: "Ullumi",
    dayNamesShort: () => ["At", "Ma", "Pi", "Si", "Ta", "Ar", "Sa"],
  },
});
