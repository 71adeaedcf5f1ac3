/*
 * Answers a moderator's requests about flags, reported direct messages and banned words. The
 * handlers change the records that the desks hold, so a verdict shows in the next listing. Flags
 * are settled on the garden desk alone, while closing a report or removing a word first finds the
 * desk of the group in the path. An unknown verdict or group gives null; a record that is not on
 * the desk gets a "missing" answer.
 */
import type { Flag, FlagStatus, GroupRule } from "@/admin/records";
import { created, dataOf, done, list, missing, ok, refused } from "../answers";
import type { AreaHandler, DemoWorld } from "../area";
import { GARDEN } from "../groups";
import { demoPerson } from "../people";
import { route } from "../route";
import { NO_SELLING } from "../rules";
import { now } from "../times";
import { textOf, textOrNull } from "../values";
import { byStatus, type Desks, LAST_PAGE } from "./Desks";

const VERDICTS: Record<string, FlagStatus> = {
  dismiss: "dismissed",
  "hide-post": "post_hidden",
  "delete-post": "post_deleted",
};

/** Reported posts and messages, and the words that nobody may write. */
export function reportRoutes(world: DemoWorld, desks: Desks): AreaHandler[] {
  const viewer = demoPerson(world, 1);
  // The sample desk uses ids 800 to 802, so the first added word gets 803.
  let nextWordId = 803;

  return [
    desks.route("GET", "/flags", ({ flags }, { query }) => list(byStatus(flags, query.status), LAST_PAGE)),
    route("POST", "/flags/{id}/{verdict}", ({ id, verdict }, { body }) => {
      const status = VERDICTS[verdict];
      if (!status) return null;
      const flag = desks.garden.flags.find((entry) => entry.id === id);
      if (!flag) return missing();
      // A flag is settled once: a second verdict is refused before any field changes, so the first
      // reviewer, note and time stay.
      if (flag.status !== "pending") return refused(409, "conflict", "Anmeldelsen er allerede behandlet.");
      flag.status = status;
      flag.reviewNote = textOrNull(body.note);
      flag.reviewedBy = viewer;
      flag.reviewedAt = now(world);
      flag.rule = body.ruleId ? citedRule(world, Number(body.ruleId)) : null;
      // Nothing derives these from the status, so they must be switched off together with it.
      flag.can = { dismiss: false, hidePost: false, deletePost: false };
      return ok(flag);
    }),

    desks.route("GET", "/dm-reports", ({ reports }, { query }) =>
      list(byStatus(reports, query.status), LAST_PAGE),
    ),
    route("PATCH", "/groups/{group}/dm-reports/{id}", ({ group, id }, { body }) => {
      const desk = desks.of(group);
      if (!desk) return null;
      const report = desk.reports.find((entry) => entry.id === id);
      if (!report) return missing();
      report.status = body.status === "dismissed" ? "dismissed" : "handled";
      report.note = textOrNull(body.note);
      report.handledBy = viewer;
      report.handledAt = now(world);
      report.can = { resolve: false };
      return ok(report);
    }),

    desks.route("any", "/banned-words", (desk, { method, body }) => {
      if (method === "GET") return list(desk.words, LAST_PAGE);
      // Trimmed before the comparison, so "kursus " with a trailing space meets the listed
      // "kursus" and is refused.
      const word = textOf(body.word).trim();
      if (desk.words.some((entry) => entry.word === word)) {
        return refused(409, "conflict", "Ordet står allerede på listen.");
      }
      const added = { id: nextWordId++, word, createdAt: now(world), can: { delete: true } };
      // Danish collation puts æ, ø and å after z.
      desk.words = [...desk.words, added].sort((a, b) => a.word.localeCompare(b.word, "da"));
      return created(added);
    }),
    route("DELETE", "/groups/{group}/banned-words/{id}", ({ group, id }) => {
      const desk = desks.of(group);
      if (!desk) return null;
      desk.words = desk.words.filter((word) => word.id !== id);
      return done();
    }),
  ];
}

/** A rule of the garden group, as a verdict names it. */
function citedRule(world: DemoWorld, ruleId: number): Flag["rule"] {
  // Asks the demo's own route, so the rule is cited as that route answers now. An id that it does
  // not list falls back to NO_SELLING.
  const path = `/groups/${GARDEN.slug}/rules`;
  const rule = dataOf<GroupRule[]>(world.handle({ method: "GET", path }))?.find(({ id }) => id === ruleId);
  return rule ? { id: rule.id, position: rule.position, title: rule.title } : NO_SELLING;
}
