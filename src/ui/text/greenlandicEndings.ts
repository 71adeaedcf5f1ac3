import { numberFormat } from "./numberFormat";

const VOWELS = "aeiouyæøå";

/**
 * Whether a number read aloud in Danish ends in a vowel. The last three digits settle it: "hundrede" does,
 * "tusind" doesn't, and from 21 to 99 the tens come last ("femogtyve").
 */
function numberEndsInVowel(n: number): boolean {
  const hundreds = n % 1000;
  const rest = n % 100;
  if (rest === 0) return hundreds !== 0;
  if (rest < 20) return [2, 3, 4, 8, 9, 10, 11].includes(rest);
  return rest < 50;
}

/** A word with its Greenlandic case ending, as in "Nuuk-imut" and "Kavro-mut". */
export function klCase(word: string, afterVowel: string, afterConsonant: string): string {
  const digits = /\d+$/.exec(word)?.[0];
  const vowel = digits
    ? numberEndsInVowel(Number(digits.slice(-3)))
    : word !== "" && VOWELS.includes(word.slice(-1).toLowerCase());
  return word + (vowel ? afterVowel : afterConsonant);
}

/** A number with its Greenlandic case ending, as in "1.200-t" and "1.000-it". */
export function klNum(n: number, afterVowel: string, afterConsonant: string): string {
  const vowel = Number.isInteger(n) && n >= 0 && numberEndsInVowel(n);
  return numberFormat("da-DK").format(n) + (vowel ? afterVowel : afterConsonant);
}
