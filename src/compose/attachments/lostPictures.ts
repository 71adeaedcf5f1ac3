import { pictureCopies, picturesLeft } from "@/platform/files/lostPictures";
import type { PickedPicture, PickedVideo } from "@/platform/files/pickers";
import { CHOSEN_PICTURES, readStored, writeStored } from "@/session/cache/fileStore";
import { currentOwner } from "@/session/cache/ownedFiles";
import { isRecord } from "@/session/isRecord";
import { isNumber, isText, listOf, oneOf, orNull, recordOf } from "@/ui/forms/draftValues";

// A phone short of memory ends the app behind the camera or the picker. What was taken there is found at the next start,
// and waits until the user opens again what it is for.

type Picked = PickedPicture | PickedVideo;

/** What is remembered of a choice: the copies that lay on the phone before it, and later what was found of it. */
type Choice = { before: string[] } | { found: Picked[] };

/** Whose choices have been looked for in this run. */
let search: { userId: number | null; ended: Promise<void> } | null = null;

/**
 * Has the user take or choose pictures for a place, which its name tells apart from every other. Without one, they can't
 * come back.
 */
export async function chooseFor<Chosen>(
  place: string | undefined,
  choose: () => Promise<Chosen>,
): Promise<Chosen> {
  if (place === undefined) return choose();
  const before = pictureCopies();
  if (before) remember(place, { before });
  try {
    return await choose();
  } finally {
    remember(place, null);
  }
}

/** To be called at the start, before anything else is chosen: later, nobody knows which copy is whose. */
export function findLostPictures(): Promise<void> {
  const userId = currentOwner();
  if (search?.userId !== userId) search = { userId, ended: find() };
  return search.ended;
}

/** Whether something that was chosen for a place may still come to it. */
export function mayComeBack(place: string): boolean {
  return choices()[place] !== undefined;
}

/** Hands over what was found for a place, once. */
export async function takeLostPictures(place: string): Promise<Picked[]> {
  await findLostPictures();
  const choice = choices()[place];
  if (!hasFound(choice)) return [];
  remember(place, null);
  return choice.found;
}

async function find(): Promise<void> {
  for (const [place, choice] of Object.entries(choices())) {
    if (!hasBegun(choice)) continue;
    const found = await picturesLeft(choice.before).catch(() => []);
    remember(place, found.length > 0 ? { found } : null);
  }
}

function choices(): Record<string, unknown> {
  const file = readStored(CHOSEN_PICTURES);
  return isRecord(file) && file.userId === currentOwner() && isRecord(file.choices) ? file.choices : {};
}

/** Whatever else had begun is over, also if its end was never heard of: people choose for one thing at a time. */
function remember(place: string, choice: Choice | null): void {
  const userId = currentOwner();
  if (userId === null) return;
  const others = Object.entries(choices()).filter(([name, other]) => name !== place && hasFound(other));
  const found = Object.fromEntries(others);
  writeStored(CHOSEN_PICTURES, { userId, choices: choice ? { ...found, [place]: choice } : found });
}

const file = { uri: isText, name: orNull(isText), type: orNull(isText) };
const isPicture = recordOf<PickedPicture>({
  ...file,
  kind: oneOf(["picture"]),
  width: isNumber,
  height: isNumber,
});
const isVideo = recordOf<PickedVideo>({ ...file, kind: oneOf(["video"]), duration: orNull(isNumber) });

const hasBegun = recordOf<{ before: string[] }>({ before: listOf(isText) });
const hasFound = recordOf<{ found: Picked[] }>({
  found: listOf((value): value is Picked => isPicture(value) || isVideo(value)),
});
