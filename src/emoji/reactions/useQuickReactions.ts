import type { EmojiPick } from "../emojiPick";
import { useEmojiFrequencies } from "../queries";
import { quickReactions } from "./reactions";

/** What the reaction bar offers the viewer in a group; what everybody is offered until their own habits are known. */
export function useQuickReactions(groupId: number): EmojiPick[] {
  const { data } = useEmojiFrequencies([groupId]);
  return quickReactions(data ?? []);
}
