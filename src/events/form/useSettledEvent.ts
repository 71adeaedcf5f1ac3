import { showAlert } from "@/platform/alert";
import { useApi } from "@/session/api/ApiContext";
import { useShell } from "@/shell/useShell";
import { useFormDraft } from "@/ui/forms/useFormDraft";
import { useSettledDraft } from "@/ui/forms/useSettledDraft";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { eventEditMessages } from "../eventEditMessages";
import { eventMessages } from "../eventMessages";
import { lacksInvitees } from "../invitees/useInviteeList";
import type { EventRecord } from "../records";
import { makingEvent } from "./makingEvent";

/**
 * Whether the form of a new event can be shown. One that has arrived unheard doesn't stand there any more; the list of
 * those invited went out after it, if at all, and isn't kept on the phone.
 */
export function useSettledEvent(draftKey: string | null): boolean {
  const api = useApi();
  const { openPath } = useShell();
  const { close } = useT(commonMessages);
  const { editEvent } = useT(eventMessages);
  const { listNotSaved } = useT(eventEditMessages);
  const { restored } = useFormDraft(draftKey);

  const tellOfList = async (event: EventRecord) => {
    if (restored?.hadList !== true || !(await lacksInvitees(api, event, null))) return;
    showAlert(listNotSaved, event.title, [
      { text: close, style: "cancel" },
      { text: editEvent, onPress: () => openPath(`/begivenheder/${event.id}?rediger=info`) },
    ]);
  };
  return useSettledDraft(draftKey, makingEvent(api, openPath), (event) => void tellOfList(event));
}
