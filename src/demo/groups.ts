import type { GroupReference } from "@/groups/records";
import { encoded } from "@/session/api/seg";
import { dataOf } from "./answers";
import type { DemoGroup, DemoWorld } from "./area";

export const GARDEN: GroupReference = { id: 71, slug: "faelleshaven", name: "Fælleshaven" };
export const WORKSHOP: GroupReference = { id: 72, slug: "cykelvaerkstedet", name: "Cykelværkstedet" };
/** The umbrella group, above the three others. */
export const NEIGHBOURS: GroupReference = { id: 70, slug: "groenne-naboer", name: "Grønne Naboer" };
export const CARGO_BIKES: GroupReference = { id: 73, slug: "lastcykellauget", name: "Lastcykellauget" };

/** The garden group's own committee, which keeps to itself. */
export const COMMITTEE: GroupReference = { id: 74, slug: "planteudvalget", name: "Planteudvalget" };

/** Two groups that the viewer may discover. */
export const BOOK_CLUB: GroupReference = {
  id: 75,
  slug: "bogklubben-vesterbro",
  name: "Bogklubben Vesterbro",
};
export const RUNNERS: GroupReference = {
  id: 76,
  slug: "loebefaellesskabet-amager",
  name: "Løbefællesskabet Amager",
};

/** The group that the viewer runs apart from the sample's community: everything about it can be changed. */
export const CLIMATE_GROUP: GroupReference = {
  id: 79,
  slug: "klimagruppen",
  name: "Klimagruppen Vesterbro",
};

/** The groups that a search finds, in its order. */
export const GROUPS = [GARDEN, WORKSHOP, NEIGHBOURS, CARGO_BIKES];

/** Whether a path or a query names this group: by its slug, or by its id in decimal. */
export function isNamed({ id, slug }: GroupReference, reference: string): boolean {
  return slug === reference || String(id) === reference;
}

/** The short form in which other records name a group. */
export function shortForm({ id, slug, name }: GroupReference): GroupReference {
  return { id, slug, name };
}

/** The record of any group that the demo holds, by its slug or id. */
export function readGroup(world: Pick<DemoWorld, "handle">, reference: string): DemoGroup | null {
  return dataOf(world.handle({ method: "GET", path: `/groups/${encoded(reference)}` }));
}
