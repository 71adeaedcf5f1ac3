import type { IncomingMessage, ServerResponse } from "node:http";
import { setTimeout as pause } from "node:timers/promises";

/** Something that goes wrong with a request on purpose. */
interface Fault {
  method?: string;
  /** Matches the request's whole path, with its query. */
  path: RegExp;
  /** How many requests it strikes; without a number, all until it is removed. */
  times?: number;
  /** Holds the request back for so many milliseconds. */
  delayMs?: number;
  /** Answers with this status and body, and does nothing else. */
  status?: number;
  body?: unknown;
  /** Breaks the connection: at once, or when so many bytes of the request's body have come. */
  cut?: true | number;
}

/** Puts faults in the way of chosen requests, for tests and for trying the client on a poor network. */
export class Faults {
  private active: Fault[] = [];

  /** Returns the way to end the fault. */
  add(fault: Fault): () => void {
    const own = { ...fault };
    this.active.push(own);
    return () => this.remove(own);
  }

  /** Lets the request meet the fault that waits for it. True when that was the end of the request. */
  async strike(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const fault = this.active.find(
      (one) => (one.method ?? request.method) === request.method && one.path.test(request.url ?? "/"),
    );
    if (!fault) return false;
    if (fault.times !== undefined && --fault.times <= 0) this.remove(fault);

    if (fault.delayMs !== undefined) await pause(fault.delayMs);
    if (fault.cut === true) {
      request.socket.destroy();
      return true;
    }
    if (typeof fault.cut === "number") cutAfter(request, fault.cut);
    if (fault.status === undefined) return false;
    response.writeHead(fault.status, { "content-type": "application/json" });
    response.end(fault.body === undefined ? "" : JSON.stringify(fault.body));
    return true;
  }

  private remove(fault: Fault): void {
    this.active = this.active.filter((one) => one !== fault);
  }
}

function cutAfter(request: IncomingMessage, bytes: number): void {
  const before = request.socket.bytesRead;
  const watch = setInterval(() => {
    if (request.socket.bytesRead - before < bytes && !request.complete) return;
    clearInterval(watch);
    if (!request.complete) request.socket.destroy();
  }, 1);
}
