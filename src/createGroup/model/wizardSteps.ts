/** The steps of the guided way, each with what it is about. */
export const WIZARD_STEPS = [
  { id: "type", topics: ["type"] },
  { id: "name", topics: ["name"] },
  { id: "privacy", topics: ["privacy"] },
  { id: "location", topics: ["location"] },
  { id: "features", topics: ["chat", "subGroup", "tabs"] },
  { id: "rules", topics: ["rules"] },
  { id: "review", topics: ["review"] },
  { id: "invite", topics: ["invite"] },
] as const;

export type StepId = (typeof WIZARD_STEPS)[number]["id"];
export type Topic = (typeof WIZARD_STEPS)[number]["topics"][number];

/** The number of a step, or of the step with a topic. They count from 1. */
export function stepOf(part: StepId | Topic): number {
  return (
    1 + WIZARD_STEPS.findIndex(({ id, topics }) => id === part || topics.some((topic) => topic === part))
  );
}
