/*
 * Builds the list of groups that the demo holds at its start. Each entry spreads a group's
 * reference first, then any shared values, cover and description, and mostly puts its own fields
 * after these before heldGroup makes the record from it. A later field wins over an earlier one,
 * so the order inside an entry decides its values. Ages are counted back from the given world and
 * covers are asked of it, so the sample depends on that world alone.
 */
import type { GroupReference } from "@/groups/records";
import type { DemoWorld } from "../area";
import { described } from "../description";
import {
  BOOK_CLUB,
  CARGO_BIKES,
  CLIMATE_GROUP,
  COMMITTEE,
  GARDEN,
  NEIGHBOURS,
  RUNNERS,
  WORKSHOP,
} from "../groups";
import { DAY_MINUTES, minutesBefore } from "../times";
import { coverOf, type HeldGroup, heldGroup, membership } from "./heldGroup";

/** The groups with which the demo begins, in the order in which lists show them. */
export function sampleGroups(world: DemoWorld): HeldGroup[] {
  const daysAgo = (days: number) => minutesBefore(world, days * DAY_MINUTES);
  // The slug gives each group a picture key of its own, such as cover-faelleshaven for GARDEN.
  // coverOf receives a function and not a finished picture, so the sizes are chosen there.
  const cover = ({ slug }: GroupReference) =>
    coverOf((width, height) => world.picture(`cover-${slug}`, width, height));
  // Spread before an entry's own fields, so that these can replace it: GARDEN ends with 48
  // members, while WORKSHOP and CARGO_BIKES keep 23. The const assertion keeps "open" a literal
  // type and not any string.
  const underNeighbours = {
    parentId: NEIGHBOURS.id,
    audience: "open",
    baseLocation: "postnummer:2200",
    memberCount: 23,
    createdAt: daysAgo(400),
  } as const;
  // BOOK_CLUB needs this text twice: described takes it as it stands, and the description written
  // after that spread replaces the ampersand with its entity.
  const reading = "Vi læser en bog om måneden og mødes over te & kage. Nye læsere er altid velkomne.";

  // GARDEN and WORKSHOP stand before NEIGHBOURS, their parent, so code that walks this list can't
  // count on meeting a parent before its children.
  return [
    heldGroup(world, {
      ...GARDEN,
      ...underNeighbours,
      ...cover(GARDEN),
      ...described(
        "Vi dyrker grøntsager, blomster og naboskab i gården bag Baggårdsvej, og der er altid plads til en til.",
      ),
      memberCount: 48,
      documentCount: 3,
      customEmojiCount: 2,
      viewerMembership: membership("admin", { isFavourite: true }),
    }),
    heldGroup(world, {
      ...WORKSHOP,
      ...underNeighbours,
      ...cover(WORKSHOP),
      ...described("Et åbent værksted, hvor vi hver torsdag lærer hinanden at reparere cykler."),
      privacyLevel: "private_group",
      requiresApproval: true,
      hiddenTabs: ["medier"],
      viewerMembership: membership("member"),
    }),
    heldGroup(world, {
      ...NEIGHBOURS,
      ...cover(NEIGHBOURS),
      ...described("Fællesskabet for alle, der vil gøre Nørrebro grønnere, et tag og en baggård ad gangen."),
      memberCount: 1204,
      createdAt: daysAgo(400),
    }),
    heldGroup(world, {
      ...CARGO_BIKES,
      ...underNeighbours,
      ...described("Vi deler to ladcykler og skiftes til at holde dem kørende."),
      privacyLevel: "private_group",
      requiresApproval: true,
      applicationQuestions: ["Hvor bor du?", "Hvad skal du bruge en ladcykel til?"],
    }),
    heldGroup(world, {
      ...COMMITTEE,
      ...described("Vi bestiller frø og løg, tegner bedene og finder på, hvad der skal gro til næste år."),
      privacyLevel: "secret_group",
      memberCount: 9,
      baseLocation: "postnummer:2200",
      viewerMembership: membership("member"),
      createdAt: daysAgo(30),
    }),
    heldGroup(world, {
      ...BOOK_CLUB,
      ...described(reading),
      // The server escapes this form of the description.
      description: reading.replaceAll("&", "&amp;"),
      memberCount: 312,
      baseLocation: "kommune:0101",
      createdAt: daysAgo(900),
    }),
    heldGroup(world, {
      ...RUNNERS,
      ...cover(RUNNERS),
      ...described("Vi løber langs vandet tirsdag og søndag. Ingen løber alene, og alle kommer med hjem."),
      memberCount: 87,
      baseLocation: "postnummer:2300",
      createdAt: daysAgo(5),
    }),
    heldGroup(world, {
      ...CLIMATE_GROUP,
      ...cover(CLIMATE_GROUP),
      ...described("Vi gør Vesterbro grønnere, én gade ad gangen, og vi gør det sammen."),
      isFounder: true,
      requiresApproval: true,
      applicationQuestions: ["Hvor på Vesterbro bor du?", "Hvad har du lyst til at hjælpe med?"],
      memberCount: 48,
      baseLocation: "kommune:0101",
      viewerMembership: membership("admin"),
    }),
  ];
}
