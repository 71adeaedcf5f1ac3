import { Stack, useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { Empty } from "@/ui/panels/Empty";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Arrive } from "@/ui/waiting/Arrive";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { eventEditMessages } from "../eventEditMessages";
import { eventMessages } from "../eventMessages";
import type { EventRecord } from "../records";
import { EventForm } from "./EventForm";
import { type EventSection, isSection } from "./model/sections";
import { useFreshEvent } from "./useFreshEvent";

/** Edits one part of an event, which the route's `del` names. */
export function EditEventScreen({ id }: { id: number }) {
  const { ground } = useTheme();
  const t = useT(eventMessages);
  const { del } = useLocalSearchParams();
  const section = isSection(del) ? del : "info";
  const titles = { info: t.editEvent, details: t.editDetails, groups: t.editGroups };
  const { event, error, retry } = useFreshEvent(id);
  const { show, fade } = useLoadGate(event !== undefined || error !== null);
  return (
    <>
      <Stack.Screen options={{ title: titles[section] }} />
      {!show && <LoadingScreen label={t.loadingEvent} />}
      {show && !event && (
        <LoadFailed background={ground} error={error} onRetry={retry} failed={{ title: t.loadFailed }} />
      )}
      {show && event && (
        <Arrive fade={fade} style={FILL}>
          <Allowed event={event} section={section} />
        </Arrive>
      )}
    </>
  );
}

/** The form, for whoever may edit this part when they open it. */
function Allowed({ event, section }: { event: EventRecord; section: EventSection }) {
  const { cannotEdit } = useT(eventEditMessages);
  const [{ edit, manageEditors }] = useState(event.can);
  if (edit && (section !== "groups" || manageEditors))
    return <EventForm editEvent={event} section={section} />;
  return <Empty title={cannotEdit} icon="lock-closed-outline" heading style={FILL_MIDDLE} />;
}

const FILL = { flex: 1 } as const;
const FILL_MIDDLE = { flex: 1, justifyContent: "center" } as const;
