import type { Locale } from "@/ui/text/locales";

const ABOUT: Record<Locale, string> = { da: "ca.", en: "approx.", kl: "ca." };

/** "350 m", "2,3 km", "16 km", as exactly as anybody needs it; with "ca." before it where it is a guess. */
export function formatDistance(metres: number, approximate: boolean, locale: Locale): string {
  const distance = rounded(metres, locale);
  return approximate ? `${ABOUT[locale]} ${distance}` : distance;
}

function rounded(metres: number, locale: Locale): string {
  const fifties = Math.round(metres / 50) * 50;
  if (fifties < 1000) return `${fifties} m`;
  const tenths = Math.round(metres / 100);
  if (tenths >= 100) return `${Math.round(metres / 1000)} km`;
  const kilometres = (tenths / 10).toFixed(1);
  return `${locale === "en" ? kilometres : kilometres.replace(".", ",")} km`;
}
