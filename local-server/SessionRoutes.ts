import { randomBytes } from "node:crypto";
import { created, done, ok, refused } from "@/demo/answers";
import type { DemoAnswer } from "@/demo/area";
import { currentMe, type Account, type Accounts } from "./Accounts";

export interface ApiRequest {
  method: string;
  path: string;
  body: Record<string, unknown>;
  token: string | null;
}

/** What the sample data lacks because it has no session: signing in and out, push subscriptions, identity checks. */
export class SessionRoutes {
  private nextSubscription = 1;
  private subscriptions = new Set<number>();
  private identityChecks = new Set<string>();

  constructor(
    private accounts: Accounts,
    private brokerOrigin: string,
  ) {}

  /** The answer to a request that signs in; null for all others. */
  signIn({ method, path, body }: ApiRequest): DemoAnswer | null {
    const text = (name: string) => String(body[name] ?? "");
    switch (`${method} ${path}`) {
      case "POST /sessions": {
        const account = this.accounts.byEmail(text("login"));
        return account?.password === text("password")
          ? this.grant(account)
          : refused(401, "invalidCredentials", "Forkert e-mail eller adgangskode.");
      }
      case "POST /login-codes": {
        const account = this.accounts.byEmail(text("email"));
        // An unknown address isn't told that it is.
        if (account) this.accounts.mailCode(account, text("email"));
        return done();
      }
      case "POST /login-codes/redeem": {
        const account = this.accounts.byEmail(text("email"));
        return account && this.accounts.redeemCode(account, text("code"))
          ? this.grant(account)
          : refused(401, "invalidCredentials", "Koden passer ikke.");
      }
      case "POST /login-links/redeem": {
        const account = this.accounts.redeemLink(text("token"));
        return account ? this.grant(account) : refused(410, "gone", "Linket er brugt eller udløbet.");
      }
      default:
        return null;
    }
  }

  /** The answer to a request of somebody who is signed in; null when it isn't about their session. */
  answer({ method, path, body, token }: ApiRequest): DemoAnswer | null {
    const subscription = /^\/me\/push-subscriptions\/(\d+)$/.exec(path)?.[1];
    if (method === "DELETE" && subscription !== undefined) {
      return this.subscriptions.delete(Number(subscription))
        ? done()
        : refused(404, "notFound", "Ikke fundet");
    }
    switch (`${method} ${path}`) {
      case "DELETE /sessions/current":
        if (token !== null) this.accounts.signOut(token);
        return done();
      case "POST /me/push-subscriptions": {
        const id = this.nextSubscription++;
        this.subscriptions.add(id);
        return created({ id });
      }
      case "POST /me/identity-verification/app-flow": {
        const state = randomBytes(9).toString("base64url");
        this.identityChecks.add(state);
        return ok({ authorizeUrl: `${this.brokerOrigin}/maegler?state=${state}`, state });
      }
      case "POST /me/identity-verification/app-flow/complete": {
        const known = this.identityChecks.delete(String(body.state));
        // The sample data makes the user a verified one.
        return known ? null : refused(422, "validationFailed", "Svaret hører ikke til et forløb her.");
      }
      default:
        return null;
    }
  }

  private grant(account: Account): DemoAnswer {
    return created({ token: this.accounts.signIn(account), user: currentMe(account) });
  }
}
