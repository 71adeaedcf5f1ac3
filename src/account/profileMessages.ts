/*
 * Holds two short profile texts in Danish, English and Greenlandic: that MitID has confirmed the
 * user's identity, and an "about" label.
 */
import { defineMessages } from "@/ui/text/locales";

export const profileMessages = defineMessages({
  da: { mitidVerified: "Din identitet er bekræftet med MitID.", aboutKavro: "Om Kavro" },
  en: { mitidVerified: "Your identity has been confirmed with MitID.", aboutKavro: "About Kavro" },
  kl: { mitidVerified: "Kinaassutsit MitID atorlugu uppernarsineqarpoq.", aboutKavro: "Kavro pillugu" },
});
