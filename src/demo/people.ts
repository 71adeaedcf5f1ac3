import type { Person } from "@/session/records";
import type { DemoWorld } from "./area";

/** The people of the sample community, the same in every area. Person 1 is the one who uses the demo. */
export const PEOPLE = {
  1: { first: "Maja", last: "Holm" },
  2: { first: "Henrik", last: "Dalsgaard" },
  3: { first: "Amina", last: "Rasmussen" },
  4: { first: "Jonas", last: "Bech" },
  5: { first: "Kirstine", last: "Møller" },
  6: { first: "Oliver", last: "Thomsen" },
} as const;

export type PersonId = keyof typeof PEOPLE;

export function isPersonId(id: number): id is PersonId {
  return Object.hasOwn(PEOPLE, id);
}

export function fullName(id: PersonId): string {
  return `${PEOPLE[id].first} ${PEOPLE[id].last}`;
}

export function avatarOf(
  world: Pick<DemoWorld, "storeShots" | "picture">,
  name: string,
  size = 128,
  kind: "person" | "bot" = "person",
): Person["avatar"] {
  const key = `${kind}-${name.toLowerCase().replaceAll(" ", "-")}`;
  const url = world.storeShots ? "" : world.picture(key, size, size);
  return { small: url, medium: url, large: url };
}

/** Anybody outside the cast: a bot, or a person that a single area knows. */
export function makePerson(
  world: Pick<DemoWorld, "storeShots" | "picture">,
  id: number,
  name: string,
  isBot = false,
): Person {
  return { id, name, avatar: avatarOf(world, name, 128, isBot ? "bot" : "person"), isBot };
}

export function demoPerson(world: Pick<DemoWorld, "storeShots" | "picture">, id: PersonId): Person {
  return makePerson(world, id, fullName(id));
}

/** The bot that lives in the garden group. */
export function gardenBot(world: Pick<DemoWorld, "storeShots" | "picture">): Person {
  return makePerson(world, 90, "Havebot", true);
}
