/*
 * Answers the requests of the demo's account settings from memory. Preferences live in the PREFS
 * object shared with the post area, while the list of data copies belongs to this closure. No
 * timer runs: an ordered copy stays pending until a GET finds that enough time has passed on the
 * world's clock.
 */
import type { DataExport, DeletionPreview } from "@/account/records";
import { done, ok, refused } from "../answers";
import type { AreaHandler, DemoWorld, PostArea } from "../area";
import { GARDEN, readGroup, WORKSHOP } from "../groups";
import { groupOverride } from "../preferences";
import { firstOf, route } from "../route";
import { DAY_MINUTES, instant, minutesBefore, now } from "../times";

/** How long the server takes to pack a copy of the account's data. */
const EXPORT_MS = 6000;
/**
 * The one current password that a change refuses; any other value is accepted, even a missing one.
 */
const WRONG_PASSWORD = "forkert";

/** The account's settings: notifications, password, a copy of the data, and deletion. */
export function createSettingsArea(world: DemoWorld, { PREFS }: Pick<PostArea, "PREFS">): AreaHandler {
  // Changes the shared object in place, so its other holders see this entry too. A PATCH replaces
  // whole top-level keys, so one that brings its own groupOverrides drops it.
  PREFS.groupOverrides.push({ ...groupOverride(WORKSHOP), muted: true });

  // Newest first, which the check for a pending copy relies on. The negative offset puts the
  // expiry six days ahead.
  let exports: DataExport[] = [
    {
      id: 2,
      status: "ready",
      filesize: 48_300_000,
      requestedAt: minutesBefore(world, 26 * 60),
      completedAt: minutesBefore(world, 1557),
      expiresAt: minutesBefore(world, -6 * DAY_MINUTES),
    },
  ];

  function packed(entry: DataExport): DataExport {
    if (entry.status !== "pending" || world.now() <= Date.parse(entry.requestedAt) + EXPORT_MS) return entry;
    return {
      ...entry,
      status: "ready",
      filesize: 51_200_000,
      completedAt: now(world),
      expiresAt: instant(world.now() + 7 * DAY_MINUTES * 60_000),
    };
  }

  return firstOf([
    route("PATCH", "/me/notification-preferences", (_, { body }) => ok({ ...Object.assign(PREFS, body) })),
    route("POST", "/me/password", (_, { body }) =>
      body.currentPassword === WRONG_PASSWORD
        ? passwordRefused("Den nuværende adgangskode er forkert.")
        : done(),
    ),
    route("GET", "/me/deletion-preview", () =>
      ok({
        posts: 34,
        messages: 112,
        documents: 2,
        events: 1,
        soleAdminGroups: readGroup(world, GARDEN.slug)?.can.administer ? [GARDEN] : [],
        lastSiteAdmin: false,
      } satisfies DeletionPreview),
    ),
    route("DELETE", "/me", () => passwordRefused("Adgangskoden er forkert.")),
    route("GET", "/me/data-exports", () => {
      // Storing the result fixes completedAt at the first read after the wait; later reads return
      // the entry as it is.
      exports = exports.map(packed);
      return ok(exports);
    }),
    route("POST", "/me/data-exports", () => {
      if (exports[0]?.status === "pending") return refused(409, "conflict", "Allerede bestilt.");
      // Entries are never removed, so the id goes on from the sample's 2: one entry gives 3, two
      // give 4.
      const ordered: DataExport = {
        id: exports.length + 2,
        status: "pending",
        filesize: null,
        requestedAt: now(world),
        completedAt: null,
        expiresAt: null,
      };
      exports = [ordered, ...exports];
      return ok(ordered);
    }),
  ]);
}

/**
 * Names the field at fault, so that password change and deletion both tie their message to the
 * current password.
 */
function passwordRefused(message: string) {
  return refused(422, "validationFailed", "Ugyldige data.", [{ path: ["currentPassword"], message }]);
}
