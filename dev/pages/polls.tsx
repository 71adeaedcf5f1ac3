/*
 * Draws the polls and app cards found in the posts of two demo groups, followed by variations of
 * the first poll. It sets up its own providers around one demo api, and Samples fetches through
 * that api and the app's shared query client. Opening a path from an app card shows it as a toast
 * instead of navigating.
 */
import { View } from "react-native";
import { QueryClientProvider, useQuery } from "@tanstack/react-query";
import { createDemo } from "@/demo/createDemo";
import { GARDEN, WORKSHOP } from "@/demo/groups";
import { inlinePictures } from "@/demo/pictures/addresses";
import { AppCard } from "@/posts/card/AppCard";
import { PollCard } from "@/posts/card/PollCard";
import type { Poll, Post } from "@/posts/records";
import { createApi } from "@/session/api/createApi";
import { ApiContext } from "@/session/api/ApiContext";
import { queryClient } from "@/session/cache/queryClient";
import { useTheme } from "@/ui/theme";
import { ToastProvider, useToast } from "@/ui/toast";

export const title = "Polls and apps";

/**
 * Created once for the module, so renders share the same demo and its transport.
 */
const api = createApi(createDemo({ storeShots: false, picture: inlinePictures() }).transport);

/** What stands in a post: its polls, and the card that an outside app keeps on it. */
export function Page() {
  return (
    <QueryClientProvider client={queryClient}>
      <ApiContext value={api}>
        <ToastProvider>
          <Samples />
        </ToastProvider>
      </ApiContext>
    </QueryClientProvider>
  );
}

/** Polls whose numbers the server keeps to itself, or that are over. */
const STATES: readonly Partial<Poll>[] = [
  { voterCount: null, results: "on_close", votersVisible: false },
  { voterCount: null, results: "on_vote", myVotes: ["lor"] },
  { status: "closed", myVotes: ["son"] },
];

function Samples() {
  const theme = useTheme();
  const toast = useToast();
  const { data: posts = [] } = useQuery({
    queryKey: ["samples"],
    queryFn: async () => {
      // Both groups are fetched at the same time, but the result keeps the order garden, then
      // workshop. A rejected call fails the whole query, and posts stays empty.
      const answers = await Promise.all([api.groupPosts(GARDEN.id), api.groupPosts(WORKSHOP.id)]);
      // An answer without data adds no posts, and the other group is still shown.
      return answers.flatMap(({ data }) => data ?? []);
    },
  });
  const withPolls = posts.filter(({ polls }) => polls.length > 0);
  // Undefined until a post with a poll has arrived, and then the STATES samples are left out. The
  // votes in STATES are laid over whichever poll comes first, so a new order of posts changes what
  // they apply to.
  const first = withPolls[0]?.polls[0];
  // The variations get the ids 0, -1 and -2, which keeps them apart from one another though they
  // are copies of the same poll.
  return (
    <View style={{ padding: 12, gap: 16, backgroundColor: theme.card }}>
      {posts.map((post: Post) =>
        post.appCard ? (
          <AppCard key={post.id} card={post.appCard} postId={post.id} onOpenPath={toast} />
        ) : null,
      )}
      {withPolls.flatMap((post) =>
        post.polls.map((poll) => <PollCard key={poll.id} poll={poll} postId={post.id} />),
      )}
      {first &&
        STATES.map((state, index) => (
          <PollCard key={index} poll={{ ...first, ...state, id: -index }} postId={0} />
        ))}
    </View>
  );
}
