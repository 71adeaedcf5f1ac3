/*
 * Puts a table of conversations through titleUsers, from people still present down to nobody at
 * all, and compares the names and both flags.
 */
import type { Participant } from "./records";
import { titleUsers } from "./titleUsers";

const picture = { small: "", medium: "", large: "" };
const person = (name: string, isSelf = false): Participant => ({
  isSelf,
  user: { id: 1, name, avatar: picture, isBot: false },
});
const me = person("Mig", true);

// In the second row the viewer is also among the former people and must be filtered out there too,
// or the names would read "Mig,Bo" and not "Bo".
test.each([
  [
    "people are here",
    { participants: [me, person("Anna")], formerParticipants: [person("Bo")] },
    "Anna",
    false,
    false,
  ],
  ["everyone has left", { participants: [me], formerParticipants: [me, person("Bo")] }, "Bo", true, false],
  ["only deleted accounts", { participants: [me], deletedParticipantCount: 1 }, "", true, true],
  [
    "former people go before deleted ones",
    { participants: [], formerParticipants: [person("Bo")], deletedParticipantCount: 1 },
    "Bo",
    true,
    false,
  ],
  ["nobody ever", { participants: [me] }, "", false, false],
])("%s", (_, conversation, names, allLeft, deleted) => {
  const title = titleUsers(conversation);
  expect({ ...title, users: title.users.map(({ name }) => name).join() }).toEqual({
    users: names,
    allLeft,
    deleted,
  });
});
