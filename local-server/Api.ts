/*
 * Takes each request through one chain of handlers. `answer` reads and records it, and deals with
 * repeats; `act` tries signing in, then demands a session, and then asks the session, account and
 * community routes in turn before the sample data. A handler returns null to pass a request on.
 */
import type { IncomingMessage } from "node:http";
import { refused } from "@/demo/answers";
import type { DemoAnswer, DemoRequest } from "@/demo/area";
import { AccountRoutes } from "./AccountRoutes";
import type { Accounts } from "./Accounts";
import { CommunityRoutes } from "./CommunityRoutes";
import { readJson } from "./json";
import { servedAnswer } from "./servedAnswer";
import { SessionRoutes } from "./SessionRoutes";
import { tokenOf } from "./tokenOf";
import type { Uploads } from "./Uploads";

interface ReceivedRequest {
  method: string;
  /** The path below the interface's root, without the query. */
  path: string;
  query: Record<string, string>;
  headers: IncomingMessage["headers"];
  body: unknown;
}

/** The interface that the client talks to: sessions, accounts and files from here, all else from the sample data. */
export class Api {
  /**
   * Requests are added before any check, so refused ones are here too.
   */
  readonly received: ReceivedRequest[] = [];
  private sessions: SessionRoutes;
  private ownAccount: AccountRoutes;
  private community = new CommunityRoutes();
  private firstAnswers = new Map<string, Promise<DemoAnswer>>();

  constructor(
    private accounts: Accounts,
    private uploads: Uploads,
    brokerOrigin: string,
  ) {
    this.sessions = new SessionRoutes(accounts, brokerOrigin);
    this.ownAccount = new AccountRoutes(accounts);
  }

  async answer(request: IncomingMessage, path: string, search: URLSearchParams): Promise<DemoAnswer> {
    const { method = "GET", headers } = request;
    const query = Object.fromEntries(search);
    // A form is left unread here, because `fromForm` needs the request's stream untouched.
    const body = isForm(method, path) ? undefined : await readJson(request);
    this.received.push({ method, path, query, headers, body });
    // Null stands for a body that can't be read. The undefined of a form goes on, and `act` makes
    // it an empty object.
    if (body === null) return refused(400, "badRequest", "Kunne ikke læses.");
    const asked = { method, path, query, body };
    const answer = async () => servedAnswer(asked, await this.act(request, asked));

    // A request that is sent again with its key gets the first answer, and nothing is done twice.
    const key = headers["idempotency-key"];
    if (method !== "POST" || typeof key !== "string") return answer();
    // The token and the path are part of it, so the same key from another session or for another
    // path is a request of its own.
    const id = `${tokenOf(request)} ${path} ${key}`;
    const first = this.firstAnswers.get(id) ?? answer();
    // The promise is stored, not its result, and nothing is awaited since the lookup. A repeat
    // that arrives while the first is still at work therefore waits for the same answer.
    this.firstAnswers.set(id, first);
    return first;
  }

  private async act(request: IncomingMessage, asked: DemoRequest): Promise<DemoAnswer> {
    const { method, path, body = {} } = asked;
    const own = { method, path, body, token: tokenOf(request) };
    // Comes before the check of the token, as somebody who signs in has none yet.
    const signedIn = this.sessions.signIn(own);
    if (signedIn) return signedIn;
    const account = this.accounts.byToken(own.token);
    if (!account) return refused(401, "unauthenticated", "Du er logget ud.");
    if (isForm(method, path)) return this.uploads.fromForm(request);
    if (method === "POST" && path === "/uploads/video") return this.uploads.announceVideo(body);
    // The order matters: the community routes may do their part and still return null, and the
    // sample data then does the rest.
    return (
      this.sessions.answer(own) ??
      this.ownAccount.answer(own, account) ??
      this.community.answer(own, account) ??
      account.demo.handle(asked)
    );
  }
}

/** Files come in forms; all else is JSON. */
function isForm(method: string, path: string): boolean {
  return method === "POST" && path === "/uploads";
}
