/*
 * Shows one event under a header, or else a loading screen, a failure with a retry, or the view
 * for an event that can't be seen. The frame and the content both call useEvent with the same id
 * and so share one cached record: the frame takes the title from it, the content decides what to
 * draw. A record that is at hand wins over an error, so a failed refresh doesn't take the page
 * away.
 */
import { Stack } from "expo-router";
import { answeredWith } from "@/session/api/ApiError";
import { queryClient } from "@/session/cache/queryClient";
import { useMarkOpenedRead } from "@/shell/useMarkOpenedRead";
import { BackRow } from "@/ui/headers/BackRow";
import { HidingHeader } from "@/ui/headers/HidingHeader";
import { PAGE_HEADER_H } from "@/ui/headers/measures";
import { PageHeader } from "@/ui/headers/PageHeader";
import { useWayBack } from "@/ui/headers/useWayBack";
import { useOnReturn } from "@/ui/lists/useOnReturn";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Arrive } from "@/ui/waiting/Arrive";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { eventMessages } from "../eventMessages";
import { eventKey } from "../keys";
import { EventNotVisible } from "../membersOnly/EventNotVisible";
import { useEvent } from "../queries";
import { EventPage } from "./EventPage";

interface Props {
  id: number;
  /** Opens the requests to attend above the page, for those who decide on them. */
  showRequests: boolean;
}

/** An event, or what stands in its place. */
export function EventScreen(props: Props) {
  const { data: event } = useEvent(props.id);
  const back = useWayBack();
  return (
    <>
      <Stack.Screen options={{ headerShown: false }} />
      <HidingHeader popIn height={PAGE_HEADER_H} header={<PageHeader back={back} title={event?.title} />}>
        <Content {...props} />
      </HidingHeader>
    </>
  );
}

function Content({ id, showRequests }: Props) {
  const { ground } = useTheme();
  const t = useT(eventMessages);
  const { data: event, error, isLoading, refetch } = useEvent(id);
  // Waiting ends with an event or with a query that has stopped loading. Without the second, a
  // failed first load would never get past the loading screen.
  const { show, fade } = useLoadGate(event !== undefined || !isLoading);
  // Null until there is a record, so an id that answers 404 is not passed on as opened.
  useMarkOpenedRead(event ? { eventId: id } : null);
  // Without `exact` the key counts as a prefix: cached queries whose keys begin with it go stale
  // too.
  useOnReturn(() => void queryClient.invalidateQueries({ queryKey: eventKey(id) }));

  // Comes before the gate, so a 404 doesn't wait for it.
  if (!event && answeredWith(error, 404)) {
    return (
      <>
        <BackRow />
        <EventNotVisible eventId={id} notFound={t.notFound} onJoined={() => void refetch()} />
      </>
    );
  }
  // Two cases share this branch: a closed gate means still loading, an open one without an event
  // means the load failed.
  if (!show || !event) {
    return (
      <>
        <BackRow />
        {show ? (
          <LoadFailed background={ground} error={error} onRetry={refetch} failed={{ title: t.loadFailed }} />
        ) : (
          <LoadingScreen label={t.loadingEvent} />
        )}
      </>
    );
  }
  return (
    <Arrive fade={fade} style={FILL}>
      <EventPage event={event} refresh={refetch} showRequests={showRequests} />
    </Arrive>
  );
}

const FILL = { flex: 1 } as const;
