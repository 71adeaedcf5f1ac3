import { useApi } from "@/session/api/ApiContext";
import { useShell } from "@/shell/useShell";
import { useFormDraft } from "@/ui/forms/useFormDraft";
import { useSettledDraft } from "@/ui/forms/useSettledDraft";
import { unsentLists } from "../invitees/unsentLists";
import { lacksInvitees } from "../invitees/useInviteeList";
import type { EventRecord } from "../records";
import { makingEvent } from "./makingEvent";
import { useTellListLeft } from "./useTellListLeft";

/**
 * Whether the form of a new event can be shown. One that has arrived unheard doesn't stand there any more; the list of
 * those invited went out after it, if at all, and isn't kept on the phone.
 */
export function useSettledEvent(draftKey: string | null): boolean {
  const api = useApi();
  const { openPath } = useShell();
  const tellListLeft = useTellListLeft();
  const { restored } = useFormDraft(draftKey);

  const tellOfList = async (event: EventRecord) => {
    // The next event's form begins a list of its own.
    const list = unsentLists.get(draftKey ?? "");
    if (restored?.hadList === true && (await lacksInvitees(api, event, null))) tellListLeft(event, list);
  };
  return useSettledDraft(draftKey, makingEvent(api, openPath), (event) => void tellOfList(event));
}
