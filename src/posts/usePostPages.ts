import { isStillThere } from "@/posts/cachedPosts";
import type { Post } from "@/posts/records";
import type { PolledEnvelope } from "@/session/api/records";
import type { QueryKey } from "@/session/cache/keys";
import type { PageRequest } from "@/session/cache/PageReader";
import { usePages } from "@/session/cache/usePages";

interface PostPages {
  key: QueryKey;
  ask: (request: PageRequest) => Promise<PolledEnvelope<Post[]>>;
  /** The posts that the user has before them; see `useVisibleCards`. */
  inSight: ReadonlySet<number>;
  polls?: boolean;
  enabled?: boolean;
}

/** The posts of one place, page by page. */
export function usePostPages({ ask, inSight, ...options }: PostPages) {
  const posts = usePages<Post>({
    ...options,
    ask: async (request) => {
      const answer = await ask(request);
      return { ...answer, data: (answer.data ?? []).filter(isStillThere) };
    },
    sight: { ids: inSight, idOf: ({ id }) => id },
  });
  return { ...posts, rows: posts.rows && withoutRepeats(posts.rows) };
}

/** New posts push older ones onto the next page, which then has them again. The later copy is the newer one. */
function withoutRepeats(posts: readonly Post[]): Post[] {
  return [...new Map(posts.map((post) => [post.id, post])).values()];
}
