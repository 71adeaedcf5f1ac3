/*
 * Puts the events of all the user's groups on a tab page, with a switch between all of them and
 * the user's own. The choice is held here and reaches `EventList` as `attending`, while the period
 * is that list's own state and so outlasts a change of the switch. New events are made from the
 * page's header, so no `onCreate` is passed on.
 */
import { useState } from "react";
import { useShell } from "@/shell/useShell";
import { HeaderIconButton } from "@/ui/headers/HeaderIconButton";
import { HeaderSpace } from "@/ui/headers/HidingHeader";
import { TabPage } from "@/ui/headers/TabPage";
import { Segmented } from "@/ui/tabs/Segmented";
import { useT } from "@/ui/text/localisation";
import { markTap } from "@/ui/waiting/loadClock";
import { EventList } from "./EventList";
import { eventMessages, type Whose } from "../eventMessages";

const WHOSE: readonly Whose[] = ["all", "mine"];

/** The events tab's first screen: what goes on in the user's groups. */
export function EventsScreen() {
  const t = useT(eventMessages);
  const { openPath } = useShell();
  const [whose, setWhose] = useState<Whose>("all");
  const change = (key: Whose) => {
    markTap();
    setWhose(key);
  };
  // The texts for an empty list belong to "all". With "mine" there are none, which leaves
  // `EventList` its heading alone.
  return (
    <TabPage
      title={t.events}
      actions={
        <HeaderIconButton
          icon="add"
          size={28}
          label={t.createEvent}
          onPress={() => openPath("/begivenheder/opret")}
        />
      }
    >
      <EventList
        attending={whose === "mine"}
        empty={whose === "all" ? { upcoming: t.noUpcoming, past: t.noPast } : undefined}
        header={
          <>
            <HeaderSpace />
            <Segmented
              fill
              options={WHOSE.map((key) => ({ key, label: t.whose(key) }))}
              value={whose}
              onChange={change}
              accessibilityLabel={t.showWhose}
            />
          </>
        }
      />
    </TabPage>
  );
}
