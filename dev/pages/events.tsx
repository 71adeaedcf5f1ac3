/*
 * Shows the answer button in four states, then events as feed cards and as plain cards, using data
 * from a demo transport. Providers supplies the api and query client that Events reads, which is
 * why the queries sit in a component inside it and not in Page.
 */
import { useQuery } from "@tanstack/react-query";
import { View } from "react-native";
import { createDemo } from "@/demo/createDemo";
import { inlinePictures } from "@/demo/pictures/addresses";
import { EventCard } from "@/events/card/EventCard";
import { EventFeedCard } from "@/events/card/EventFeedCard";
import { EventRsvpButton } from "@/events/attend/EventRsvpButton";
import { useApi } from "@/session/api/ApiContext";
import { Providers } from "@/start/Providers";
import { CARD_INSET } from "@/ui/layout";
import { useTheme } from "@/ui/theme";

export const title = "Events";

/**
 * Made once for the module, so re-rendering Page doesn't start a new demo.
 */
const { transport } = createDemo({ storeShots: false, picture: inlinePictures() });

/** Events as lists and posts show them, and the button that answers them in each of its states. */
export function Page() {
  return (
    <Providers transport={transport} userId={null}>
      <Events />
    </Providers>
  );
}

function Events() {
  const theme = useTheme();
  const api = useApi();
  const { data: events = [] } = useQuery({
    queryKey: ["dev", "events"],
    // Awaits the default list and then the past one, and joins them in that order, so past events
    // come last.
    queryFn: async () => [...(await api.events()).data, ...(await api.events({ past: true })).data],
  });
  const { data: posts = [] } = useQuery({
    queryKey: ["dev", "posts"],
    // A feed without data counts as an empty list.
    queryFn: async () => (await api.feed()).data ?? [],
  });
  // The first post is borrowed for up to four feed cards, the first of them without its group.
  // Until the feed has loaded this is undefined and those cards are left out.
  const post = posts[0]?.post;
  const nothing = () => {};
  return (
    <View style={{ gap: 12, paddingVertical: 12, backgroundColor: theme.ground }}>
      <View style={{ gap: 12, paddingHorizontal: CARD_INSET }}>
        <EventRsvpButton eventId={502} myRsvp={null} canGo />
        <EventRsvpButton eventId={502} myRsvp="going" canGo={false} />
        <EventRsvpButton eventId={502} myRsvp="interested" canGo={false} />
        <EventRsvpButton eventId={502} myRsvp="not_going" canGo />
      </View>
      {post &&
        events
          .slice(0, 4)
          .map((event, place) => (
            <EventFeedCard
              key={event.id}
              post={post}
              event={event}
              showGroup={place > 0}
              onOpenPath={nothing}
              onOpenProfile={nothing}
              onOpenGroup={nothing}
            />
          ))}
      {events.map((event) => (
        <EventCard key={event.id} event={event} onPress={nothing} />
      ))}
    </View>
  );
}
