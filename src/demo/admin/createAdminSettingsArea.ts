/*
 * Answers requests that create groups or concern their rules, and takes in the routes that move
 * groups. Groups go into the book that is passed in, rules into a GroupRules made here, and one id
 * counter serves both.
 */
import type { GroupCreateBody } from "@/createGroup/records";
import { created } from "../answers";
import type { AreaHandler, DemoGroup, DemoWorld } from "../area";
import type { GroupBook } from "../groupRecords/GroupBook";
import { firstSubGroup, subGroup, topLevelGroup } from "../groupRecords/newGroups";
import { firstOf, route } from "../route";
import { textOf } from "../values";
import { GroupRules } from "./GroupRules";
import { moveRoutes } from "./moveRoutes";

/** New groups, the groups' rules, and their place in the hierarchy. */
export function createAdminSettingsArea(world: DemoWorld, book: GroupBook): AreaHandler {
  // One below the first id, because nextId adds 1 before it returns: the first is 7400.
  let lastId = 7399;
  const nextId = () => (lastId += 1);
  const rules = new GroupRules(world, nextId);

  function create(body: Partial<GroupCreateBody>): DemoGroup {
    const held = topLevelGroup(world, nextId(), body);
    book.add(held);
    // These need held as their parent, so it is made first and has the lowest id.
    for (const wanted of body.subGroups ?? []) book.add(firstSubGroup(world, held, nextId(), wanted));
    rules.start(held, body.rules ?? []);
    // Read last, when the sub-groups are in the book, so that the answer can count them.
    return book.whole(held);
  }

  return firstOf([
    // The creation form always sends the field: null stands for a group of its own.
    route("POST", "/groups", (_, { body }) =>
      body.parentGroupId
        ? book.ifRun(textOf(body.parentGroupId), (_parent, held) =>
            created(book.add(subGroup(world, held, nextId(), body))),
          )
        : created(create(body)),
    ),

    ...moveRoutes(world, book),

    route("any", "/groups/{group}/rules", ({ group: reference }, { method, body }) => {
      const answer = book.ifKnown(reference, (group) =>
        group.can.administer ? rules.answerList(group, method, body) : rules.answerReader(group, method),
      );
      // A GET without an answer so far gets the sample's rules; with another method this stays
      // null.
      return answer ?? rules.answerReader(null, method);
    }),
    route("any", "/groups/{group}/rules/{id}", ({ group: reference, id }, { method, body }) =>
      book.ifRun(reference, (group) => rules.answerRule(group, id, method, body)),
    ),
  ]);
}
