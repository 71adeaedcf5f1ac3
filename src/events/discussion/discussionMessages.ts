/*
 * Holds the discussion's own texts in Danish, English and Greenlandic, looked up by key through
 * `useT`.
 */
import { defineMessages } from "@/ui/text/locales";

/**
 * Each language has the same five keys, so a new text must be added to all three.
 * `eventPostFailed` is used in three places: by the unsent pieces, by the alert under the field
 * and by the sending itself.
 */
export const discussionMessages = defineMessages({
  da: {
    discussionFailed: "Diskussionen kunne ikke indlæses.",
    noEventPostsYet: "Ingen opslag endnu — vær den første!",
    talkIsForParticipants: "Snakken er for gruppens medlemmer og dem, der deltager.",
    sendEventPost: "Send opslag",
    eventPostFailed: "Opslaget kunne ikke sendes. Prøv igen.",
  },
  en: {
    discussionFailed: "Couldn't load the discussion.",
    noEventPostsYet: "No posts yet — be the first!",
    talkIsForParticipants: "The discussion is for the group's members and the people attending.",
    sendEventPost: "Send post",
    eventPostFailed: "Couldn't send the post. Try again.",
  },
  kl: {
    discussionFailed: "Oqallinneq aaneqarsinnaanngilaq.",
    noEventPostsYet: "Suli allagarsiussaqanngilaq — siulliugit!",
    talkIsForParticipants: "Oqallinneq eqimattani ilaasortanut peqataasunullu.",
    sendEventPost: "Allagarsiussaq nassiuguk",
    eventPostFailed: "Allagarsiussaq nassiunneqarsinnaanngilaq. Misileeqqigit.",
  },
});
