import { randomBytes, randomInt } from "node:crypto";
import { createDemo } from "@/demo/createDemo";
import { fixtureMe } from "@/demo/fixtureMe";
import { demoPerson } from "@/demo/people";
import { servedPictures } from "@/demo/pictures/addresses";
import type { LocalFile } from "@/session/api/records";
import type { Me } from "@/session/records";

export interface Account {
  email: string;
  password: string;
  me: Me;
  /** Each account has a community of its own, so that what one does never shows up for another. */
  demo: ReturnType<typeof createDemo>;
}

/** The settings that a new account begins with. */
const SETTINGS: Partial<Me> = {
  welcome: false,
  experiments: ["news"],
  hasPassword: true,
  dmSharedGroupsOnly: false,
  locale: "da",
  theme: "system",
  textSize: "normal",
  boldText: false,
  highContrast: false,
};

/** The accounts that can sign in here, with their sessions, codes and login links. */
export class Accounts {
  readonly accounts: Account[];
  private sessions = new Map<string, Account>();
  private codes = new Map<string, string>();
  private links = new Map<string, Account>();

  constructor(serverUrl: string, uploads: Map<number, LocalFile>) {
    const account = (password: string, me: Me): Account => {
      const demo = createDemo({ storeShots: false, serverUrl, uploads });
      return { email: me.email, password, me: { ...SETTINGS, ...me }, demo };
    };
    const world = { storeShots: false, picture: servedPictures() };
    const me = fixtureMe(world);
    const { id, name, avatar } = demoPerson(world, 3);
    this.accounts = [
      account("solsikke", me),
      account("tagetes", { ...me, id, name, avatar, email: "nabo@kavro.example" }),
    ];
  }

  byEmail(email: string): Account | null {
    return this.accounts.find((account) => account.email === email.toLowerCase()) ?? null;
  }

  byToken(token: string | null): Account | null {
    return token === null ? null : (this.sessions.get(token) ?? null);
  }

  signIn(account: Account): string {
    const token = randomBytes(24).toString("base64url");
    this.sessions.set(token, account);
    return token;
  }

  signOut(token: string): void {
    this.sessions.delete(token);
  }

  signOutElsewhere(account: Account, kept: string | null): void {
    for (const [token, owner] of this.sessions) {
      if (owner === account && token !== kept) this.sessions.delete(token);
    }
  }

  /** Until the server starts again. */
  remove(account: Account): void {
    this.signOutElsewhere(account, null);
    this.accounts.splice(this.accounts.indexOf(account), 1);
  }

  /** Ends every session, as a server does after a break-in. */
  signOutEverybody(): void {
    this.sessions.clear();
  }

  /** A new one-time code; the caller delivers it. An unknown address gets none, but isn't told so. */
  newCode(email: string): string | null {
    const account = this.byEmail(email);
    if (!account) return null;
    const code = String(randomInt(100000, 1000000));
    this.codes.set(account.email, code);
    return code;
  }

  redeemCode(email: string, code: string): Account | null {
    const account = this.byEmail(email);
    if (!account || this.codes.get(account.email) !== code) return null;
    this.codes.delete(account.email);
    return account;
  }

  newLoginLink(account: Account): string {
    const link = randomBytes(18).toString("base64url");
    this.links.set(link, account);
    return link;
  }

  /** A login link works once. */
  redeemLink(link: string): Account | null {
    const account = this.links.get(link) ?? null;
    this.links.delete(link);
    return account;
  }
}
