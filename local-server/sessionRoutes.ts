/*
 * Answers the requests that concern sessions and the signed-in account, and keeps push
 * subscriptions and begun identity checks in memory. A request without an account goes to open,
 * one whose account is already found goes to signedIn; null from either leaves the answer to the
 * caller. Each way of signing in ends in grant, which has Accounts make a token. Whatever returns
 * the account builds it with currentMe, so the unread counts come from the demo at that moment.
 */
import { randomBytes } from "node:crypto";
import type { Account, Accounts } from "./Accounts";
import type { Answer } from "./answers";
import { data, refusal } from "./answers";

export interface SessionRequest {
  method: string;
  path: string;
  body: Record<string, unknown>;
  token: string | null;
}

/** Where codes and login links go in place of an e-mail. */
export type Mailbox = (mail: { to: string; code: string; link: string }) => void;

/** What the sample data lacks because it has no session: signing in and out, the account, push subscriptions. */
export class SessionRoutes {
  private nextSubscription = 1;
  /**
   * The states handed out by app-flow and not yet used by a completion.
   */
  private identityChecks = new Set<string>();
  /**
   * Keyed by the id as text, since that is how the DELETE path gives it.
   */
  readonly subscriptions = new Map<string, { account: Account; body: Record<string, unknown> }>();

  constructor(
    private accounts: Accounts,
    private brokerOrigin: string,
    private deliver: Mailbox,
  ) {}

  /** The answer to a request that needs no account; null when the request does need one, or isn't known here. */
  open({ method, path, body }: SessionRequest): Answer | null {
    if (method !== "POST") return null;
    const text = (name: string) => String(body[name] ?? "");
    switch (path) {
      case "/sessions": {
        const account = this.accounts.byEmail(text("login"));
        // An unknown login gives undefined here, which never equals the text from the body, so it
        // gets the same refusal as a wrong password.
        if (account?.password !== text("password")) {
          return refusal(401, "invalidCredentials", "Forkert e-mail eller adgangskode.");
        }
        return this.grant(account);
      }
      case "/login-codes": {
        const to = text("email");
        const code = this.accounts.newCode(to);
        const account = this.accounts.byEmail(to);
        // The answer is 204 whether or not a mail goes out, so it doesn't tell if the address has
        // an account.
        if (code && account) this.deliver({ to, code, link: this.accounts.newLoginLink(account) });
        return { status: 204, body: null };
      }
      case "/login-codes/redeem": {
        const account = this.accounts.redeemCode(text("email"), text("code"));
        return account ? this.grant(account) : refusal(401, "invalidCredentials", "Koden passer ikke.");
      }
      case "/login-links/redeem": {
        const account = this.accounts.redeemLink(text("token"));
        return account ? this.grant(account) : refusal(410, "gone", "Linket er brugt eller udløbet.");
      }
      default:
        return null;
    }
  }

  signedIn({ method, path, body, token }: SessionRequest, account: Account): Answer | null {
    if (path === "/me" && method === "GET") return data(currentMe(account));
    if (path === "/me" && method === "PATCH") {
      // Fields that account.me doesn't already have are not copied to it, but the demo below still
      // gets the whole body.
      const known = Object.entries(body).filter(([name]) => name in account.me);
      Object.assign(account.me, Object.fromEntries(known));
      const answer = account.demo.handle({ method, path, query: {}, body });
      // On success the demo's own answer is dropped for the whole account; a refusal is passed on
      // as it is.
      return answer.status < 300 ? data(currentMe(account)) : answer;
    }
    if (path === "/sessions/current" && method === "DELETE") {
      if (token !== null) this.accounts.signOut(token);
      return { status: 204, body: null };
    }
    if (path === "/me/push-subscriptions" && method === "POST") {
      const id = String(this.nextSubscription++);
      this.subscriptions.set(id, { account, body });
      return data({ id: Number(id) }, 201);
    }
    if (path === "/me/identity-verification/app-flow" && method === "POST") {
      // Nine bytes make twelve base64url characters without padding, so the state can stand in the
      // address unescaped.
      const state = randomBytes(9).toString("base64url");
      this.identityChecks.add(state);
      return data({ authorizeUrl: `${this.brokerOrigin}/maegler?state=${state}`, state });
    }
    // delete is true just when the state was waiting, so a state works once. A known one falls
    // through to the null at the end, and the caller takes the request from there.
    if (
      path === "/me/identity-verification/app-flow/complete" &&
      !this.identityChecks.delete(String(body.state))
    ) {
      return refusal(422, "validationFailed", "Svaret hører ikke til et forløb her.");
    }
    const subscription = /^\/me\/push-subscriptions\/(\d+)$/.exec(path)?.[1];
    if (subscription !== undefined && method === "DELETE") {
      // Deleting the same subscription twice gives 204 and then 404.
      return this.subscriptions.delete(subscription)
        ? { status: 204, body: null }
        : refusal(404, "notFound", "Ikke fundet");
    }
    return null;
  }

  private grant(account: Account): Answer {
    return data({ token: this.accounts.signIn(account), user: currentMe(account) }, 201);
  }
}

/** The account with its badges as they are now. */
function currentMe(account: Account): Account["me"] {
  // Counts the rows that the demo returns; an answer without a list counts as 0.
  const unread = (path: string) => {
    const { body } = account.demo.handle({ method: "GET", path, query: { unreadOnly: "true" } });
    const rows = (body as { data?: unknown }).data;
    return Array.isArray(rows) ? rows.length : 0;
  };
  // The two counts come after the spread so that they replace the stored ones. account.me itself
  // stays unchanged.
  const badges = {
    ...account.me.badges,
    unreadConversationCount: unread("/conversations"),
    unreadNotificationCount: unread("/notifications"),
  };
  return { ...account.me, badges };
}
