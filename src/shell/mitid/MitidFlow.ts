import type { mitidMessages } from "@/account/mitidMessages";
import type { AuthSessionResult } from "@/platform/pages/authSession";
import { ApiError, errorCode } from "@/session/api/ApiError";
import { encoded } from "@/session/api/seg";
import { isRecord } from "@/session/isRecord";
import { MITID_RETURN, mitidLink } from "@/shell/links";
import { mitidFailure } from "./mitidFailure";
import { mitidRefusal } from "./mitidRefusal";
import { mitidReturn } from "./mitidReturn";

/** The web page that asked for a verification. */
export interface MitidWebPage {
  path: string;
  reload: () => void;
}

export type MitidOutcome =
  | "verified"
  /** The server can't verify from within the app. */
  | "unavailable"
  | "cancelled"
  | { failed: keyof (typeof mitidMessages)["da"] };

export interface StoredMitidFlow {
  state: string;
  userId: number;
  startedAt: number;
}

interface MitidFlowRecord extends StoredMitidFlow {
  web?: MitidWebPage;
  /** Set as soon as the user's return is handled, while the server may still be thinking. */
  outcome?: Promise<MitidOutcome>;
}

export interface MitidReport {
  status?: number;
  code?: string;
}

export interface MitidServices {
  userId: number;
  start: () => Promise<{ authorizeUrl: string; state: string }>;
  complete: (code: string, state: string) => Promise<unknown>;
  /** The file in which a flow waits while the app may be closed. */
  readFile: () => unknown;
  writeFile: (flow: StoredMitidFlow | null) => void;
  openBrowser: (address: string, returnAddress: string) => Promise<AuthSessionResult>;
  /** Sample data has no broker: the user returns at once. */
  demo: boolean;
  now: () => number;
  onBusy: (busy: boolean) => void;
  /** A completion was answered, and the user's profile may say something new. */
  onCompleted: () => void;
  show: (outcome: MitidOutcome, web: MitidWebPage | undefined) => void;
  report: (reason: string, details: MitidReport) => void;
}

interface HandledReturn {
  outcome: Promise<MitidOutcome>;
  /** False when the same return was handled before. */
  created: boolean;
  web: MitidWebPage | undefined;
}

/**
 * One user's identity verification: the server starts it, the broker's page asks the user, and the server completes
 * it with what the user brings back. That can arrive twice (the browser reports it, and the phone delivers it as a
 * link), or once the app has been closed and opened again; it counts once.
 */
export class MitidFlow {
  /** Undefined until it has been read from its file. */
  #record: MitidFlowRecord | null | undefined;
  #running = false;
  #open = false;

  constructor(private readonly services: MitidServices) {}

  /** Takes return links, one that waits first, until the returned function is called. */
  readonly open = (): (() => void) => {
    this.#open = true;
    const release = mitidLink.take(this.#takeLink);
    return () => {
      this.#open = false;
      this.#record = undefined;
      release();
    };
  };

  readonly start = async (web?: MitidWebPage): Promise<void> => {
    if (this.#running || !this.#open) return;
    this.#running = true;
    this.services.onBusy(true);
    try {
      this.#setRecord(null);
      const outcome = await this.#run(web);
      if (outcome === null) return;
      if (!this.#current()?.outcome) this.#setRecord(null);
      this.#show(outcome, web);
    } finally {
      this.#running = false;
      this.services.onBusy(false);
    }
  };

  /** Null when the user left the browser without an answer; it may still come as a link. */
  async #run(web: MitidWebPage | undefined): Promise<MitidOutcome | null> {
    const { services } = this;
    let started: { authorizeUrl: string; state: string };
    try {
      started = await services.start();
    } catch (error) {
      if (error instanceof ApiError && error.status === 404) return "unavailable";
      return this.#serverFailure("start", error);
    }
    if (!this.#open) return null;
    const { authorizeUrl, state } = started;
    this.#setRecord({ state, userId: services.userId, startedAt: services.now(), web });
    if (services.demo) {
      return this.#handleOwnReturn(`${MITID_RETURN}?code=demo&state=${encoded(state)}`);
    }

    const outcomeByLink = () => {
      const record = this.#current();
      return record?.state === state ? record.outcome : undefined;
    };
    let result: AuthSessionResult;
    try {
      result = await services.openBrowser(authorizeUrl, MITID_RETURN);
    } catch (error) {
      return outcomeByLink() ?? this.#failure("browser_threw", detailsOf(error));
    }
    if (result.type === "success") return this.#handleOwnReturn(result.url);
    const outcome = outcomeByLink();
    if (outcome) return outcome;
    if (result.type === "dismiss") return null;
    return result.type === "cancel" ? "cancelled" : this.#failure(`browser_${result.type}`);
  }

  readonly #takeLink = async (link: string): Promise<void> => {
    const handled = this.#handleReturn(link);
    // A flow that is running shows its outcome itself.
    if (typeof handled === "string" || !handled.created || this.#running) return;
    const outcome = await handled.outcome;
    if (!this.#running && this.#current()?.outcome === handled.outcome) this.#show(outcome, handled.web);
  };

  #handleOwnReturn(link: string): Promise<MitidOutcome> | MitidOutcome {
    const handled = this.#handleReturn(link);
    return typeof handled === "string" ? this.#failure(handled) : handled.outcome;
  }

  /** Gives the reason when the return doesn't belong to the flow that waits. */
  #handleReturn(link: string): HandledReturn | "flowExpired" | "stateMismatch" {
    const returned = mitidReturn(link);
    const record = this.#current();
    const state = returned.state ?? record?.state;
    if (record?.outcome && record.state === state) {
      return { outcome: record.outcome, created: false, web: record.web };
    }
    const refusal = mitidRefusal(record, state, this.services.userId, this.services.now());
    if (!record || refusal) return refusal ?? "flowExpired";

    // Stored before anybody waits for it: the same return may arrive again meanwhile.
    const outcome =
      "code" in returned ? this.#complete(returned) : Promise.resolve(this.#failure(returned.reason));
    this.#setRecord({ ...record, outcome });
    return { outcome, created: true, web: record.web };
  }

  async #complete({ code, state }: { code: string; state: string }): Promise<MitidOutcome> {
    try {
      await this.services.complete(code, state);
      return "verified";
    } catch (error) {
      return this.#serverFailure("complete", error);
    } finally {
      this.services.onCompleted();
    }
  }

  #serverFailure(step: "start" | "complete", error: unknown): MitidOutcome {
    const details = detailsOf(error);
    if (details.status === undefined) return this.#failure(`${step}_threw`, details);
    if (details.status === 0) return this.#failure("offline");
    return this.#failure(details.code ?? `${step}_http${details.status}`, details);
  }

  #failure(reason: string, details: MitidReport = {}): MitidOutcome {
    const failure = mitidFailure(reason);
    if (!failure) return "cancelled";
    if (failure.report) this.services.report(reason, details);
    return { failed: failure.message };
  }

  #current(): MitidFlowRecord | null {
    if (this.#record === undefined) {
      const stored = this.services.readFile();
      this.#record = isStoredFlow(stored) ? stored : null;
    }
    return this.#record;
  }

  #setRecord(record: MitidFlowRecord | null): void {
    // An answer can come when the user has signed out; then their file is gone, and stays so.
    if (!this.#open) return;
    this.#record = record;
    const waits = record !== null && !record.outcome;
    this.services.writeFile(
      waits ? { state: record.state, userId: record.userId, startedAt: record.startedAt } : null,
    );
  }

  #show(outcome: MitidOutcome, web: MitidWebPage | undefined): void {
    if (this.#open) this.services.show(outcome, web);
  }
}

/** What a report may say of an error: never what the server or the broker wrote. */
function detailsOf(error: unknown): MitidReport {
  if (error instanceof ApiError) return { status: error.status, code: errorCode(error.body) ?? undefined };
  return isRecord(error) && typeof error.code === "string" ? { code: error.code } : {};
}

function isStoredFlow(value: unknown): value is StoredMitidFlow {
  return (
    isRecord(value) &&
    typeof value.state === "string" &&
    typeof value.userId === "number" &&
    typeof value.startedAt === "number"
  );
}
