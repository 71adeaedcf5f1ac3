/*
 * Makes the sample's lists long by standing between a tab and its server: each exported function
 * adds a route that fetches the real answer, multiplies its rows and hands them on. Requests made
 * earlier aren't touched, so these are called before the page is opened.
 */
import type { Page, Route } from "playwright-core";
import type { Member } from "../src/admin/records";
import { paragraph } from "../src/demo/richText";
import type { NotificationRow } from "../src/notifications/records";
import type { Comment, FeedEntry } from "../src/posts/records";

/** Copies keep their original's id in the last digits. */
const APART = 100_000;
const TEXT = "Vi mødes ved skuret klokken ti. Tag handsker med, og sig til, hvis du mangler en spade. ";

/** A group has `count` members; a search finds only those of the sample. */
export async function manyMembers(tab: Page, count: number): Promise<void> {
  // The lookahead lets an address with `q=` in its query pass, so a search reaches the server
  // unchanged.
  await tab.route(/\/members\?(?!.*q=).*status=all/, (route) =>
    answerWith<Member>(route, route.request().url(), null, (members) => copies(members, count, copyOfMember)),
  );
}

function copyOfMember(member: Member, id: NewId): Member {
  return { ...member, user: { ...member.user, id: id(member.user.id) } };
}

/** The list of notifications is `count` long. */
export async function manyNotifications(tab: Page, count: number): Promise<void> {
  await tab.route(/\/api\/v1\/notifications(\?|$)/, (route) =>
    answerWith<NotificationRow>(route, route.request().url(), null, (rows) =>
      copies(rows, count, (row, id) => ({ ...row, id: id(row.id), groupedIds: row.groupedIds.map(id) })),
    ),
  );
}

/** The feed ends with `posts` copies of the sample's, and every thread is `comments` long. */
export async function manyRecords(tab: Page, counts: { posts: number; comments: number }): Promise<void> {
  await tab.route(/\/api\/v1\/feed(\?|$)/, async (route) => {
    const url = route.request().url();
    // The first page stays as short as it is on the server: it is saved and polled.
    const isFirst = !url.includes("cursor=");
    // The first page names a made-up cursor, `more`. The server doesn't get to see it: it is cut
    // out of the next request, whose rows are then copied, and a null cursor ends the list.
    await answerWith<FeedEntry>(route, url.replace(/cursor=\w+/, ""), isFirst ? "more" : null, (entries) =>
      isFirst ? entries : copies(entries, counts.posts, copyOfEntry),
    );
  });
  await tab.route(/\/api\/v1\/posts\/\d+\/comments/, (route) => {
    // The server knows only the originals, so a copy's thread is fetched by the remainder: post
    // 203000 asks for 3000.
    const url = route
      .request()
      .url()
      .replace(/posts\/(\d+)/, (_, id) => `posts/${Number(id) % APART}`);
    return answerWith<Comment>(route, url, null, (comments) => copies(comments, counts.comments, withId));
  });
}

function copyOfEntry({ post, sortedAt }: FeedEntry, id: NewId, round: number): FeedEntry {
  // Uneven, as posts are.
  const more = Array.from({ length: round % 4 }, () => paragraph(TEXT));
  const comments = post.comments?.map((comment) => withId(comment, id));
  return {
    sortedAt,
    post: { ...post, id: id(post.id), comments, bodyBlocks: [...(post.bodyBlocks ?? []), ...more] },
  };
}

type NewId = (id: number) => number;

function withId(comment: Comment, id: NewId): Comment {
  const { parentId } = comment;
  // Parent and reply move by the same distance, so threads hold together; a comment without a
  // parent stays so.
  return { ...comment, id: id(comment.id), parentId: parentId && id(parentId) };
}

/**
 * With three rows, index 7 is the second row in round 3, so its id grows by 300000. Rounds start
 * at 1, which keeps even the first copies apart from the originals. An empty list stays empty, as
 * there is nothing to copy.
 */
function copies<Row>(rows: Row[], count: number, copy: (row: Row, id: NewId, round: number) => Row): Row[] {
  if (rows.length === 0) return rows;
  return Array.from({ length: count }, (_, index) => {
    const round = Math.floor(index / rows.length) + 1;
    return copy(rows[index % rows.length] as Row, (id) => id + round * APART, round);
  });
}

async function answerWith<Row>(
  route: Route,
  url: string,
  nextCursor: string | null,
  change: (rows: Row[]) => Row[],
): Promise<void> {
  // The answer keeps its status and headers; only the body is replaced, and one without data keeps
  // its other fields.
  const response = await route.fetch({ url });
  const answer = await response.json();
  const data = answer.data ? change(answer.data) : answer.data;
  await route.fulfill({ response, json: { ...answer, data, page: { nextCursor } } });
}
