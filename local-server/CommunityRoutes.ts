/*
 * Adds to the sample data's answers about news and group membership. `answer` either replies
 * itself, or returns null so that the caller goes on to the sample data, sometimes after doing
 * some work first. The chosen municipalities are remembered for each account in `kommuner`, and
 * everything else is read from the account's own `demo`.
 */
import { dataOf, ok } from "@/demo/answers";
import type { DemoAnswer } from "@/demo/area";
import { textsOf } from "@/demo/values";
import type { Group } from "@/groups/records";
import type { NewsPrefs } from "@/posts/records";
import type { PlaceToken } from "@/session/records";
import type { Account } from "./Accounts";
import type { ApiRequest } from "./SessionRoutes";

/** What the sample data passes over: the municipalities whose news somebody wants, and what they leave with a group. */
export class CommunityRoutes {
  private kommuner = new Map<Account, PlaceToken[]>();

  /** Null when the sample data answers the request by itself. */
  answer({ method, path, body }: ApiRequest, account: Account): DemoAnswer | null {
    if (path === "/news/prefs") {
      // Stored before the answer is made, so the reply to a change already shows it.
      if (method === "PUT") this.kommuner.set(account, textsOf(body.kommuner));
      return this.newsPrefs(account, account.demo.handle({ method, path, query: {}, body }));
    }
    // For `/groups/faelleshaven/membership/leave-preview` the slug is "faelleshaven" and `preview`
    // is set. Without a match both are undefined.
    const [, slug, preview] = /^\/groups\/([^/]+)\/membership(\/leave-preview)?$/.exec(path) ?? [];
    if (slug === undefined) return null;
    if (method === "GET" && preview) {
      return ok({ alsoLeaves: ownGroupsBelow(slug, account).map(({ name }) => ({ name })) });
    }
    // Leaves the groups below first. The null at the end then lets the sample data end the
    // membership of the group itself.
    if (method === "DELETE") {
      for (const below of ownGroupsBelow(slug, account)) {
        account.demo.handle({ method, path: `/groups/${below.slug}/membership`, query: {}, body });
      }
    }
    return null;
  }

  private newsPrefs(account: Account, answer: DemoAnswer): DemoAnswer {
    const prefs = dataOf<NewsPrefs>(answer);
    const kommuner = this.kommuner.get(account) ?? [];
    // With no municipality chosen, the sample data's answer goes out unchanged.
    if (!prefs || kommuner.length === 0) return answer;
    const sourcesOf = (wanted: string) => prefs.chips.find(({ kind }) => kind === wanted)?.sourceIds ?? [];
    // Local sources are those that aren't national: with all being 1, 2 and 3 and national being
    // 1, it leaves 2 and 3.
    const sourceIds = sourcesOf("all").filter((id) => !sourcesOf("national").includes(id));
    return ok({ ...prefs, kommuner, chips: [{ kind: "local", kommuner, sourceIds }, ...prefs.chips] });
  }
}

/**
 * Finds the account's own groups that have the given one among their ancestors. A group without
 * ancestors never counts, nor does the group itself by its own slug alone.
 */
function ownGroupsBelow(slug: string, { demo }: Account): Group[] {
  const mine = demo.handle({ method: "GET", path: "/groups", query: { member: "me" } });
  return (dataOf<Group[]>(mine) ?? []).filter(({ ancestors = [] }) =>
    ancestors.some((above) => above.slug === slug),
  );
}
