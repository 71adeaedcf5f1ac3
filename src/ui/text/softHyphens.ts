const SOFT_HYPHEN = "\u00AD";
/** Shorter words fit on a line of their own, and read better whole. */
const LONG_WORD = /\p{L}{13,}/gu;
const VOWELS = /[aeiouyæøåéöü]+/gi;
/** The consonants with which a Danish syllable can begin. */
const ONSET = /(?:s[kpt]r|[bfgkp][lr]|[dtv]r|[fgk]n|[fmlpbt]j|[hkts]v|s[klmpt]|[^aeiouyæøåéöü])$/i;
const LEAST_AT_EDGE = 3;

/** Words that often end longer ones in Danish. Where they begin, no rule of syllables can tell. */
const LAST_WORDS = [
  "administrat|adresse|aften|anmeldelse|anmodning|ansvarlig|arrangement|bestyrelse|chat|event|fest|forening",
  "forsamling|fællesskab|gruppe|hilsen|indstilling|invitation|klub|løsning|marked|møde|oplysning|politik|punkt",
  "reparation|samtale|spisning|udflugt|udstilling|udvalg|venner|verificering|visning|værksted",
].join("|");
const JOINT = new RegExp(`(?<=.{${LEAST_AT_EDGE}})(?=${LAST_WORDS})`, "i");

/**
 * Lets long words of a title break between their syllables: "generalforsamling" fits a narrow card that way. The text
 * that shows it needs `android_hyphenationFrequency="normal"`, or Android breaks the word anywhere.
 */
export function softHyphens(title: string): string {
  return title.replace(LONG_WORD, (word) => word.split(JOINT).map(hyphenated).join(SOFT_HYPHEN));
}

function hyphenated(word: string): string {
  let broken = "";
  let from = 0;
  // The consonants between two vowels go to the second syllable as far as it can begin with them.
  const vowels = [...word.matchAll(VOWELS)];
  vowels.slice(1).forEach((vowel, i) => {
    const before = vowels[i];
    if (!before) return;
    const consonants = word.slice(before.index + before[0].length, vowel.index);
    const at = vowel.index - (ONSET.exec(consonants)?.[0].length ?? 0);
    if (at < LEAST_AT_EDGE || word.length - at < LEAST_AT_EDGE) return;
    broken += word.slice(from, at) + SOFT_HYPHEN;
    from = at;
  });
  return broken + word.slice(from);
}
