import type { Person } from "@/session/records";
import type { DemoWorld } from "../area";
import { demoPerson, isPersonId, makePerson } from "../people";

/** Two more people, who come to events and to the groups' member lists. */
const VISITORS: Record<number, string> = { 7: "Birgitte Skov", 8: "Emil Krogh" };

/** One of the persons 1 to 8. */
export function eventPerson(world: DemoWorld, id: number): Person | null {
  if (isPersonId(id)) return demoPerson(world, id);
  const name = VISITORS[id];
  return name ? makePerson(world, id, name) : null;
}

export function eventPeople(world: DemoWorld, ids: number[]): Person[] {
  return ids.flatMap((id) => eventPerson(world, id) ?? []);
}
