import type { Account, Accounts } from "./Accounts";
import type { Answer } from "./answers";
import { refusal } from "./answers";
import type { Mailbox, SessionRequest } from "./sessionRoutes";

const DONE: Answer = { status: 204, body: null };

/** What the sample data can't do, because it has one fixed account and no e-mail: to change or delete an account. */
export class AccountRoutes {
  /** The new address that each account has asked for. */
  private newAddresses = new Map<Account, string>();

  constructor(
    private accounts: Accounts,
    private deliver: Mailbox,
  ) {}

  answer({ method, path, body, token }: SessionRequest, account: Account): Answer | null {
    const { me } = account;
    const experiment = /^\/me\/experiments\/(.+)$/.exec(path)?.[1];
    if (method === "PUT" && experiment !== undefined) {
      const others = (me.enabledExperiments ?? []).filter((name) => name !== experiment);
      me.enabledExperiments = body.enabled === true ? [...others, experiment] : others;
      return DONE;
    }
    switch (`${method} ${path}`) {
      case "POST /me/account-code":
        this.mailCode(account, account.email);
        return DONE;
      case "POST /me/password":
        if (!this.proves(body, account)) return wrongProof(body);
        account.password = String(body.newPassword);
        me.hasPassword = true;
        this.accounts.signOutElsewhere(account, token);
        return DONE;
      case "POST /me/email-change": {
        if (!this.proves(body, account)) return wrongProof(body);
        const address = String(body.email).toLowerCase();
        if (this.accounts.byEmail(address)) return invalid("Adressen er allerede i brug.");
        this.newAddresses.set(account, address);
        this.mailCode(account, address);
        return DONE;
      }
      case "POST /me/email-change/confirm": {
        const address = this.newAddresses.get(account);
        if (!address || !this.accounts.redeemCode(account.email, String(body.code))) return WRONG_CODE;
        account.email = me.email = address;
        return DONE;
      }
      case "DELETE /me":
        if (!this.proves(body, account)) return wrongProof(body);
        this.accounts.remove(account);
        return DONE;
      default:
        return null;
    }
  }

  private mailCode(account: Account, to: string): void {
    const code = this.accounts.newCode(account.email);
    if (code) this.deliver({ to, code, link: this.accounts.newLoginLink(account) });
  }

  /** Whether the request proves that it comes from the account's owner: with the password, or a code from a mail. */
  private proves({ currentPassword, emailCode }: Record<string, unknown>, account: Account): boolean {
    return emailCode === undefined
      ? currentPassword === account.password
      : this.accounts.redeemCode(account.email, String(emailCode)) !== null;
  }
}

function invalid(message: string): Answer {
  return refusal(422, "validationFailed", message);
}

const WRONG_CODE = invalid("Koden passer ikke.");

function wrongProof(body: Record<string, unknown>): Answer {
  return "emailCode" in body ? WRONG_CODE : invalid("Adgangskoden er forkert.");
}
