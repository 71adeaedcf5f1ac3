import { createServer, type IncomingMessage } from "node:http";
import type { AddressInfo } from "node:net";
import { createHash } from "node:crypto";

/** What goes wrong with the next request of a method: a refusal, or only so many bytes of a PATCH are kept. */
export type TusFault = { status: number } | { keep: number; ending: "cut" | "answer" };

/** A server for resumable uploads that keeps only the digest of what arrives, and has faults on order. */
export async function startTusServer() {
  const faults: Record<string, TusFault[]> = { POST: [], HEAD: [], PATCH: [] };
  const requests: string[] = [];
  const headers: IncomingMessage["headers"][] = [];
  let held = { offset: 0, size: 0, digest: createHash("sha1") };

  const server = createServer((request, response) => {
    const { method = "" } = request;
    const answer = (status: number, extra: Record<string, string> = {}) => {
      response.writeHead(status, { "Tus-Resumable": "1.0.0", ...extra });
      response.end();
    };
    const offset = Number(request.headers["upload-offset"]);
    requests.push(method === "PATCH" ? `PATCH ${offset}` : method);
    headers.push(request.headers);
    const fault = faults[method]?.shift();
    if (fault && "status" in fault) return request.resume().on("end", () => answer(fault.status));

    if (method === "POST") {
      held = { offset: 0, size: Number(request.headers["upload-length"]), digest: createHash("sha1") };
      return answer(201, { Location: "/files/1" });
    }
    if (method === "HEAD") return answer(200, { "Upload-Offset": String(held.offset) });
    if (offset !== held.offset) return answer(409);
    const end = fault ? held.offset + fault.keep : Infinity;
    request.on("data", (piece: Buffer) => {
      const kept = piece.subarray(0, end - held.offset);
      held.digest.update(kept);
      held.offset += kept.length;
      if (held.offset >= end && fault?.ending === "cut") request.socket.destroy();
    });
    request.on("end", () => answer(204, { "Upload-Offset": String(held.offset) }));
  });
  await new Promise<void>((listening) => server.listen(0, "127.0.0.1", listening));

  return {
    endpoint: `http://127.0.0.1:${(server.address() as AddressInfo).port}/files`,
    faults,
    /** The methods that were asked, each PATCH with the offset from which it went on. */
    requests,
    headers,
    held: () => ({ offset: held.offset, sha1: held.digest.copy().digest("hex") }),
    close: () => {
      server.closeAllConnections();
      server.close();
    },
  };
}
