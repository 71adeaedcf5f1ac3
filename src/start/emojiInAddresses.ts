import * as addresses from "expo-router/build/fork/getPathFromState-forks";
import { encoded } from "@/session/api/seg";

type WriteAddress = typeof addresses.getPathWithConventionsCollapsed;

/** An emoji that was encoded by us, and once more by the router. */
const ENCODED_TWICE = /%25(F[0-4])%25([89AB][0-9A-F])%25([89AB][0-9A-F])%25([89AB][0-9A-F])/g;

/**
 * The router encodes the parameters of an address one UTF-16 unit after the other, and raises at an emoji, which has
 * two: a group with one in its address would end the app. So it is given emojis that are encoded already.
 */
export function allowEmojiInAddresses(): void {
  const write = addresses.getPathWithConventionsCollapsed;
  const writeWithEmoji: WriteAddress = ({ params, ...address }) => {
    const written = Object.entries(params).map(([name, value]) => [name, withEncodedEmoji(value)]);
    return write({ ...address, params: Object.fromEntries(written) }).replace(ENCODED_TWICE, "%$1%$2%$3%$4");
  };
  const router: object = addresses;
  Object.assign(router, { getPathWithConventionsCollapsed: writeWithEmoji });
}

function withEncodedEmoji(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withEncodedEmoji);
  if (typeof value !== "string") return value;
  // Half an emoji, as a cut text may end in, can't be encoded at all.
  return value.replace(/\p{Surrogate}/gu, "\uFFFD").replace(/[\u{10000}-\u{10FFFF}]/gu, encoded);
}
