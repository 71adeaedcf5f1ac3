import { randomBytes, randomInt } from "node:crypto";
import { dataOf } from "@/demo/answers";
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

export interface Mail {
  to: string;
  code: string;
  link: string;
}

/** Where codes and login links go in place of an e-mail. */
export type Mailbox = (mail: Mail) => void;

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
  /** The one that people and tests sign in as. */
  readonly maja: Account;
  /** Somebody else, for what takes two. */
  readonly neighbour: Account;
  private accounts: Account[];
  private sessions = new Map<string, Account>();
  private codes = new Map<Account, string>();
  private links = new Map<string, Account>();

  constructor(
    serverUrl: string,
    uploads: Map<number, LocalFile>,
    private deliver: Mailbox,
  ) {
    const account = (password: string, me: Me): Account => {
      const demo = createDemo({ storeShots: false, serverUrl, uploads });
      return { email: me.email, password, me: { ...SETTINGS, ...me }, demo };
    };
    const world = { storeShots: false, picture: servedPictures() };
    const me = fixtureMe(world);
    const { id, name, avatar } = demoPerson(world, 3);
    this.maja = account("solsikke", me);
    this.neighbour = account("tagetes", { ...me, id, name, avatar, email: "nabo@kavro.example" });
    this.accounts = [this.maja, this.neighbour];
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

  /** Ends every session, as a server does after a break-in. */
  signOutEverybody(): void {
    this.sessions.clear();
  }

  /** Until the server starts again. */
  remove(account: Account): void {
    this.signOutElsewhere(account, null);
    this.accounts = this.accounts.filter((other) => other !== account);
  }

  /** Sends a new one-time code, with a login link. */
  mailCode(account: Account, to: string): void {
    const code = String(randomInt(100000, 1000000));
    this.codes.set(account, code);
    this.deliver({ to, code, link: this.newLoginLink(account) });
  }

  /** Whether the code is the account's newest; it works once. */
  redeemCode(account: Account, code: string): boolean {
    return this.codes.get(account) === code && this.codes.delete(account);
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

/** The account with its badges as they are now. */
export function currentMe({ me, demo }: Account): Me {
  const unread = (path: string) =>
    dataOf<unknown[]>(demo.handle({ method: "GET", path, query: { unreadOnly: "true" } }))?.length ?? 0;
  const badges = {
    ...me.badges,
    unreadConversationCount: unread("/conversations"),
    unreadNotificationCount: unread("/notifications"),
  };
  return { ...me, badges };
}
