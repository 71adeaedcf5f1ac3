import { defineMessages } from "@/ui/text/locales";

/** The texts of a group's own page. */
export const groupMessages = defineMessages({
  da: { loading: "Indlæser", somethingWentWrong: "Noget gik galt." },
  en: { loading: "Loading", somethingWentWrong: "Something went wrong." },
  kl: { loading: "Utaqqilaarit", somethingWentWrong: "Ajutoorpoq." },
});
