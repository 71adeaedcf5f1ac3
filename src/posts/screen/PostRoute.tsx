import { useLocalSearchParams } from "expo-router";
import { readPostLink } from "./postLink";
import { PostScreen } from "./PostScreen";

/** The route of a post, with its group's slug or without, in every stack that has one. */
export function PostRoute() {
  const { id, slug, kommentar, fokus } = useLocalSearchParams<{
    id: string;
    slug?: string;
    kommentar?: string;
    fokus?: string;
  }>();
  // A post keeps nothing of the one before it.
  return <PostScreen key={id} id={Number(id)} slug={slug} {...readPostLink({ kommentar, fokus })} />;
}
