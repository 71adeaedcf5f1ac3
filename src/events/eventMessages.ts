import { defineMessages } from "@/ui/text/locales";

export const eventMessages = defineMessages({
  da: { createEvent: "Opret begivenhed" },
  en: { createEvent: "Create event" },
  kl: { createEvent: "Pisussamik pilersitsigit" },
});
