import { Stack, useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { firstValue } from "@/shell/firstValue";
import { useT } from "@/ui/text/localisation";
import { eventMessages } from "../eventMessages";
import { EventForm } from "./EventForm";
import { draftOf, groupIdParam } from "./model/linkDraft";

/** Makes an event. A link may fill in some of it. */
export function CreateEventScreen() {
  const { createEvent } = useT(eventMessages);
  const parameters = useLocalSearchParams();
  const [start] = useState(() => {
    const read = (name: string) => firstValue(parameters[name]);
    return { draft: draftOf(read), defaultGroupId: groupIdParam(read("gruppe")) };
  });
  return (
    <>
      <Stack.Screen options={{ title: createEvent }} />
      <EventForm {...start} />
    </>
  );
}
