import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { serverMessage } from "@/session/api/serverMessage";
import { ArrivedBefore } from "@/session/api/sendOnce";
import { useTellArrived, useTellElsewhere } from "@/ui/forms/useTellElsewhere";
import type { Change, Edit } from "./Edit";
import type { Screens } from "./Screens";
import type { Piece, Writing, Written } from "./Writing";

/** Tells a failure where its writer is: the screen shows it while they have it before them, and elsewhere they can try again. */
function useTellFailure() {
  const tellElsewhere = useTellElsewhere();
  const tellArrived = useTellArrived();

  return async (
    screens: Screens,
    problem: unknown,
    failed: string,
    text: string,
    again: () => Promise<void>,
  ) => {
    // Something newer has taken its place.
    if (problem instanceof NoLongerWanted) return;
    if (problem instanceof ArrivedBefore) await tellArrived(problem, again);
    else if (!screens.isInSight) await tellElsewhere(serverMessage(problem, failed), text, again);
  };
}

/**
 * Sends what is written. `failed` is what is said when the server has no words for a failure. `arrived` is called by the
 * try that succeeds, by when its screen may have gone. `again` is one that has failed, and goes out as it was.
 */
export function useSendWriting() {
  const tell = useTellFailure();

  return async function send<More extends object, Answer>(
    writing: Writing<More>,
    deliver: (written: Written<More>) => Promise<Answer>,
    failed: string,
    arrived: (answer: Answer) => void,
    again?: Piece<More>,
  ): Promise<void> {
    const ending = await writing.send(deliver, again);
    if (ending === null) return;
    if ("sent" in ending) return arrived(ending.sent);
    const { failed: piece, problem } = ending;
    const tryAgain = () => send(writing, deliver, failed, arrived, piece);
    await tell(writing.screens, problem, failed, piece.content.text, tryAgain);
  };
}

/** Saves a change. `saved` hears whether the server has all that the form says by then. */
export function useSaveEdit() {
  const tell = useTellFailure();

  return async function save<More extends object, Said extends object>(
    edit: Edit<More, Said>,
    deliver: (change: Change<Said>) => Promise<unknown>,
    failed: string,
    saved: (isAll: boolean) => void = () => {},
  ): Promise<void> {
    const ending = await edit.save(deliver);
    if (ending === null) return;
    if ("problem" in ending) {
      const { text } = edit.state.get().field.content;
      await tell(edit.screens, ending.problem, failed, text, () => save(edit, deliver, failed, saved));
    } else saved(ending.isAll);
  };
}
