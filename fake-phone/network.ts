/*
 * Stands in for the native side of networking. `sendRequest` puts the body together, has `ask`
 * make the request with Node's own `fetch`, and tells the outcome as events that begin with the
 * request's id: response, data, completion. Blob answers stay in `kept` until `release`, and
 * `readAsText` looks them up there by id.
 */
import { randomUUID } from "node:crypto";
import { files } from "./files";
import type { Answers } from "./nativeModules";
import type { Phone } from "./Phone";

/** What a request sends. */
interface Body {
  string?: string;
  formData?: { string?: string; uri?: string; headers: [name: string, value: string][] }[];
}

/** The modules upon which `fetch` and `XMLHttpRequest` are built. They reach this computer and nothing else. */
export function createNetwork(phone: Phone): Record<string, Answers> {
  /** `fetch` leaves an answer with the phone, and then reads it. */
  const kept = new Map<string, Buffer>();

  async function ask(address: string, request: RequestInit): Promise<Response> {
    // The address is checked before the network state, so a request to another host is reported
    // even while the phone is offline.
    if (new URL(address).hostname !== "localhost") {
      phone.report(`A request goes to ${address}`);
      throw new Error("Nobody is there");
    }
    if (phone.isOffline) throw new Error("There is no network");
    const answer = await fetch(address, request);
    // The server has already acted by now; just its answer goes missing. Clearing the pattern lets
    // the next request through.
    if (!phone.lostAnswer?.test(address)) return answer;
    phone.lostAnswer = null;
    throw new Error("The answer is lost");
  }

  function encoded({ string, formData }: Body): string | FormData | undefined {
    if (!formData) return string;
    const form = new FormData();
    for (const { string: text = "", uri, headers } of formData) {
      const { "content-disposition": names = "", "content-type": type } = Object.fromEntries(headers);
      // The pattern also matches inside `filename=`, so `name="file"; filename="a.jpg"` gives
      // "file" and then "a.jpg".
      const [field = "", file] = [...names.matchAll(/name="([^"]*)"/g)].map(([, name]) => name);
      if (uri === undefined) form.append(field, text);
      else form.append(field, new Blob([new files.FileSystemFile(uri).bytesSync()], { type }), file);
    }
    return form;
  }

  async function sendRequest(
    method: string,
    address: string,
    id: number,
    headers: [string, string][],
    body: Body,
    answersAs: "text" | "base64" | "blob",
  ): Promise<void> {
    const tell = (event: string, ...told: unknown[]) => phone.emit(event, [id, ...told]);
    try {
      const answer = await ask(address, { method, headers, body: encoded(body) });
      const content = Buffer.from(await answer.arrayBuffer());
      const blobId = randomUUID();
      // Kept before the events go out, so that a listener can read the blob as soon as it hears
      // its id.
      if (answersAs === "blob") kept.set(blobId, content);
      tell("didReceiveNetworkResponse", answer.status, Object.fromEntries(answer.headers), answer.url);
      tell(
        "didReceiveNetworkData",
        answersAs === "blob"
          ? { blobId, offset: 0, size: content.length }
          : content.toString(answersAs === "text" ? "utf8" : "base64"),
      );
      tell("didCompleteNetworkResponse", null);
    } catch (failure) {
      // Failures end here as an event; the promise itself doesn't reject for them.
      tell("didCompleteNetworkResponse", String(failure), false);
    }
  }

  return {
    BlobModule: { release: (blobId: string) => kept.delete(blobId) },
    FileReaderModule: { readAsText: ({ blobId }: { blobId: string }) => String(kept.get(blobId)) },
    Networking: { sendRequest },
  };
}
