import { sortParam, type FeedSort } from "@/posts/order/feedSorts";
import type { Api } from "@/session/api/createApi";
import { feedKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { feedPage, renewed, withChangesSince, type FeedPage, type FeedPages } from "./feedPages";

/** Until the server names another interval. */
const POLL_MS = 10_000;

/** Reads the feed for one screen, and asks for changes while the screen wants to know of them. */
export class FeedReader {
  /** The server's names for the states that the screen has. */
  private readonly states = new Map<FeedSort, string>();
  private pollMs = POLL_MS;
  readonly openedAt = Date.now();

  constructor(private readonly api: Pick<Api, "feed">) {}

  async page(sort: FeedSort, cursor: string | null, signal?: AbortSignal): Promise<FeedPage> {
    const asked = cachedFeed(sort);
    const answer = await this.api.feed({ cursor: cursor ?? undefined, sort: sortParam(sort) });
    const page = feedPage(answer);
    if (cursor !== null) return page;
    this.pollMs = answer.meta.pollAfterMs || this.pollMs;
    const list = cachedFeed(sort);
    // The cache doesn't take an answer that isn't wanted any more.
    if (!signal?.aborted) this.keepState(sort, asked === list ? answer.meta.state : undefined);
    return withChangesSince(asked, list, page);
  }

  /** The next poll gets a full answer. */
  forget(sort: FeedSort): void {
    this.states.delete(sort);
  }

  /**
   * Polls until the returned function is called. The posts that are cached are renewed where they stand; `offer` gets
   * the page as it would be if it were read now.
   */
  follow(sort: FeedSort, offer: (page: FeedPage) => void): () => void {
    let stopped = false;
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      timer = setTimeout(() => void pass(), this.pollMs);
    };
    const pass = async () => {
      // The next poll makes up for one that fails.
      const news = await this.poll(sort, () => stopped).catch(() => null);
      if (stopped) return;
      if (news) offer(news);
      wait();
    };
    wait();
    return () => {
      stopped = true;
      clearTimeout(timer);
    };
  }

  private async poll(sort: FeedSort, isStopped: () => boolean): Promise<FeedPage | null> {
    const key = feedKey(sort);
    const asked = cachedFeed(sort);
    const answer = await this.api.feed({ ifChanged: this.states.get(sort), sort: sortParam(sort) });
    this.pollMs = answer.meta.pollAfterMs || this.pollMs;
    if (isStopped()) return null;

    const list = cachedFeed(sort);
    const hasNews = !answer.meta.unchanged && !!answer.data;
    const news = hasNews ? withChangesSince(asked, list, feedPage(answer)) : null;
    if (news) this.keepState(sort, asked === list ? answer.meta.state : undefined);
    // Without news, the page only learns that it is fresh, and once: each change of the cache is saved for the next start.
    const isKnownFresh = (list?.pages[0]?.fetchedAt ?? 0) >= this.openedAt;
    if (list && (news || !isKnownFresh)) {
      queryClient.setQueryData<FeedPages>(key, renewed(list, news?.entries ?? []));
    }
    return news;
  }

  /** Without a name, the next poll gets a full answer: what the user changed meanwhile may hide what others did. */
  private keepState(sort: FeedSort, state: string | undefined): void {
    if (state) this.states.set(sort, state);
    else this.states.delete(sort);
  }
}

function cachedFeed(sort: FeedSort): FeedPages | undefined {
  return queryClient.getQueryData<FeedPages>(feedKey(sort));
}
