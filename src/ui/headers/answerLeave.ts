interface LeaveAttempt {
  readonly oneStepBack: boolean;
  /** The form has steps of its own and takes a single step back inside itself. */
  readonly hasSteps: boolean;
  readonly saving: boolean;
  readonly dirty: boolean;
}

/**
 * What a form does when the user tries to leave it: go a step back in itself, ignore the attempt, hold it until
 * the save has ended, ask before changes are lost, or let it through.
 */
type LeaveAnswer = "stepBack" | "ignore" | "hold" | "ask" | "leave";

export function answerLeave({ oneStepBack, hasSteps, saving, dirty }: LeaveAttempt): LeaveAnswer {
  if (hasSteps && oneStepBack) return saving ? "ignore" : "stepBack";
  if (saving) return "hold";
  return dirty ? "ask" : "leave";
}
