/*
 * Answers requests about the signed-in account itself, and returns null for the rest so that the
 * caller can ask elsewhere. Changes are written straight to the `Account` object that `Accounts`
 * holds, so later requests see them. A new password, a new address and a deletion need proof from
 * `proves`. A change of address takes two requests, with `newAddresses` holding the wanted address
 * in between.
 */
import { dataOf, done, ok, refused } from "@/demo/answers";
import type { Me } from "@/session/records";
import type { DemoAnswer } from "@/demo/area";
import { currentMe, type Account, type Accounts } from "./Accounts";
import type { ApiRequest } from "./SessionRoutes";

/** What the sample data can't do, because it has one fixed account and no e-mail: to change or delete an account. */
export class AccountRoutes {
  /** The new address that each account has asked for. */
  private newAddresses = new Map<Account, string>();

  constructor(private accounts: Accounts) {}

  /** Null when the request isn't about the account itself. */
  answer({ method, path, body, token }: ApiRequest, account: Account): DemoAnswer | null {
    const { me } = account;
    const experiment = /^\/me\/experiments\/(.+)$/.exec(path)?.[1];
    if (method === "PUT" && experiment !== undefined) {
      // The name is taken out first in either case, so switching on "news" twice still leaves it
      // in the list once.
      const others = (me.enabledExperiments ?? []).filter((name) => name !== experiment);
      me.enabledExperiments = body.enabled === true ? [...others, experiment] : others;
      return done();
    }
    switch (`${method} ${path}`) {
      case "GET /me":
        return ok(currentMe(account));
      case "PATCH /me":
        return change(account, body);
      case "POST /me/welcome/seen":
        me.welcome = false;
        return done();
      case "POST /me/account-code":
        this.accounts.mailCode(account, account.email);
        return done();
      case "POST /me/password":
        // A mailed code is spent by this check, so it may run only once for each request.
        if (!this.proves(body, account)) return wrongProof(body);
        account.password = String(body.newPassword);
        me.hasPassword = true;
        // The session that made the request stays; the account's other ones end.
        this.accounts.signOutElsewhere(account, token);
        return done();
      case "POST /me/email-change": {
        if (!this.proves(body, account)) return wrongProof(body);
        const address = String(body.email).toLowerCase();
        // The account's own present address counts as taken too.
        if (this.accounts.byEmail(address)) return invalid("Adressen er allerede i brug.");
        this.newAddresses.set(account, address);
        // The code goes to the new address, so that only somebody who can read mail there can
        // confirm it. It replaces any earlier code of the account.
        this.accounts.mailCode(account, address);
        return done();
      }
      case "POST /me/email-change/confirm": {
        const address = this.newAddresses.get(account);
        // The address is looked at first, so a code isn't spent when no change has been asked for.
        if (!address || !this.accounts.redeemCode(account, String(body.code))) return WRONG_CODE;
        // Both copies must change: `byEmail` searches by the account's, while the client is shown
        // the one in `me`.
        account.email = me.email = address;
        return done();
      }
      case "DELETE /me":
        if (!this.proves(body, account)) return wrongProof(body);
        this.accounts.remove(account);
        return done();
      default:
        return null;
    }
  }

  /** Whether the request proves that it comes from the account's owner: with the password, or a code from a mail. */
  private proves({ currentPassword, emailCode }: Record<string, unknown>, account: Account): boolean {
    // A code that is sent along decides alone, even if the password beside it is right.
    return emailCode === undefined
      ? currentPassword === account.password
      : this.accounts.redeemCode(account, String(emailCode));
  }
}

/**
 * Writes the fields to the account and passes the same body to the sample data, whose answer
 * supplies what is derived from them: the full name and the picture.
 */
function change(account: Account, body: Record<string, unknown>): DemoAnswer {
  // Fields that `me` doesn't have yet are dropped, so a request can't add new ones to it.
  const known = Object.entries(body).filter(([name]) => name in account.me);
  Object.assign(account.me, Object.fromEntries(known));
  const answer = account.demo.handle({ method: "PATCH", path: "/me", query: {}, body });
  const changed = dataOf<Me>(answer);
  if (answer.status >= 300 || !changed) return answer;
  if ("firstName" in body || "lastName" in body) account.me.name = changed.name;
  if ("avatarUploadId" in body) account.me.avatar = changed.avatar;
  return ok(currentMe(account));
}

function invalid(message: string): DemoAnswer {
  return refused(422, "validationFailed", message);
}

const WRONG_CODE = invalid("Koden passer ikke.");

function wrongProof(body: Record<string, unknown>): DemoAnswer {
  return "emailCode" in body ? WRONG_CODE : invalid("Adgangskoden er forkert.");
}
