/*
 * Gives its caller a function that keeps the unsent addresses under the event's id and then shows
 * an alert with a way into the event's edit form.
 */
import { showAlert } from "@/platform/alert";
import { useShell } from "@/shell/useShell";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { eventEditMessages } from "../eventEditMessages";
import { eventMessages } from "../eventMessages";
import { unsentLists } from "../invitees/unsentLists";
import type { EventRecord } from "../records";

/** Tells that an event which has arrived unheard lacks its list, and leads to where that is added. */
export function useTellListLeft() {
  const { openPath } = useShell();
  const { close } = useT(commonMessages);
  const { editEvent } = useT(eventMessages);
  const { listNotSaved } = useT(eventEditMessages);
  return ({ id, title }: EventRecord, list: string | null | undefined) => {
    // An empty, null or undefined list stores nothing and leaves alone what may already be kept
    // for this event.
    if (list) unsentLists.set(id, list);
    showAlert(listNotSaved, title, [
      { text: close, style: "cancel" },
      { text: editEvent, onPress: () => openPath(`/begivenheder/${id}?rediger=info`) },
    ]);
  };
}
