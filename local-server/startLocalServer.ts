import { existsSync } from "node:fs";
import type { IncomingMessage, Server, ServerResponse } from "node:http";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { extname } from "node:path";
import { samplePicture } from "@/demo/pictures/samplePicture";
import { AccountRoutes } from "./AccountRoutes";
import { Accounts } from "./Accounts";
import type { Answer } from "./answers";
import { jsonBody, refusal, sendJson } from "./answers";
import { CLIENT_PATH, CONTENT_TYPES, sendClientFile } from "./clientFiles";
import { Faults } from "./Faults";
import { liveClient } from "./liveClient";
import { pageFor } from "./pages/pageFor";
import { sendFile } from "./sendFile";
import type { Mailbox } from "./sessionRoutes";
import { SessionRoutes } from "./sessionRoutes";
import { startBroker } from "./startBroker";
import { Uploads } from "./Uploads";

const API = "/api/v1";

export interface LocalServerOptions {
  /** The folder of the exported browser client, or the address of a development server that builds it. */
  client: string;
  /** 0 takes any free port, and so does a port that something else holds. */
  port?: number;
  /** Gets what the real server would send by e-mail. */
  deliver?: Mailbox;
}

export interface ReceivedRequest {
  method: string;
  /** The path below the interface's root, without the query. */
  path: string;
  query: Record<string, string>;
  headers: IncomingMessage["headers"];
  body: unknown;
}

/**
 * A small stand-in for the Kavro server: the client under `/app`, the interface under `/api/v1` over the sample
 * data, and simple pages at the server's web paths.
 */
export async function startLocalServer({ client, port = 0, deliver = () => {} }: LocalServerOptions) {
  const faults = new Faults();
  const received: ReceivedRequest[] = [];
  const firstAnswers = new Map<string, Promise<Answer>>();

  const server = createServer((request, response) => {
    handle(request, response).catch((error: unknown) => {
      // A broken connection is no fault of the server's.
      if (response.destroyed) return;
      console.error(error);
      if (!response.headersSent) sendJson(response, refusal(500, "internal", "Noget gik galt."));
      else response.destroy();
    });
  });
  await listen(server, port);
  const url = `http://localhost:${(server.address() as AddressInfo).port}`;
  const broker = await startBroker();
  const uploads = new Uploads(url);
  const accounts = new Accounts(url, uploads.asLocalFiles);
  const sessions = new SessionRoutes(accounts, broker.origin, deliver);
  const ownAccount = new AccountRoutes(accounts, deliver);

  const live = client.startsWith("http:") ? liveClient(client, server) : null;

  async function handle(request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (await faults.strike(request, response)) return;
    const { pathname, searchParams } = new URL(request.url ?? "/", url);
    if (pathname.startsWith(`${API}/`)) return answerInterface(request, response, pathname, searchParams);
    if (pathname.startsWith("/tus/")) return uploads.tus(request, response);
    if (pathname.startsWith("/media/")) return sendMedia(request, response, pathname);
    if (live?.takes(request)) return live.send(request, response);
    if (pathname === CLIENT_PATH || pathname.startsWith(`${CLIENT_PATH}/`)) {
      return sendClientFile(client, pathname, request, response);
    }
    sendPage(request, response, pathname, searchParams);
  }

  async function answerInterface(
    request: IncomingMessage,
    response: ServerResponse,
    pathname: string,
    searchParams: URLSearchParams,
  ): Promise<void> {
    const path = pathname.slice(API.length);
    const method = request.method ?? "GET";
    const query = Object.fromEntries(searchParams);
    const inForm = method === "POST" && path === "/uploads";
    const body = inForm ? undefined : await jsonBody(request);
    received.push({ method, path, query, headers: request.headers, body });
    if (body === null) return sendJson(response, refusal(400, "badRequest", "Kunne ikke læses."));

    const token = tokenOf(request);
    const answer = async (): Promise<Answer> => {
      const known = { method, path, body: body ?? {}, token };
      const open = sessions.open(known);
      if (open) return open;
      const account = accounts.byToken(token);
      if (!account) return refusal(401, "unauthenticated", "Du er logget ud.");
      if (inForm) return uploads.fromForm(request);
      if (method === "POST" && path === "/uploads/video") return uploads.announceVideo(known.body);
      return (
        sessions.signedIn(known, account) ??
        ownAccount.answer(known, account) ??
        account.demo.handle({ method, path, query, body })
      );
    };

    // A request that is sent again with its key gets the first answer, and nothing is done twice.
    const key = request.headers["idempotency-key"];
    if (method !== "POST" || typeof key !== "string") return sendJson(response, await answer());
    const id = `${token} ${path} ${key}`;
    const first = firstAnswers.get(id) ?? answer();
    firstAnswers.set(id, first);
    sendJson(response, await first);
  }

  function sendMedia(request: IncomingMessage, response: ServerResponse, path: string): void {
    if (uploads.send(request, response, path)) return;
    const file = `public${path}`;
    const type = CONTENT_TYPES[extname(file)];
    if (type && existsSync(file)) return sendFile(request, response, file, { "content-type": type });
    const sample = /^\/media\/(?:.*\/)?([^/]+)-(\d+)x(\d+)\.svg$/.exec(path);
    if (!sample?.[1]) return void response.writeHead(404).end();
    response.writeHead(200, { "content-type": "image/svg+xml", "cache-control": "max-age=3600" });
    response.end(samplePicture(decodeURIComponent(sample[1]), Number(sample[2]), Number(sample[3])));
  }

  function sendPage(
    request: IncomingMessage,
    response: ServerResponse,
    pathname: string,
    query: URLSearchParams,
  ): void {
    const account = accounts.byToken(tokenOf(request));
    const { status, headers, text } = pageFor(pathname, {
      account,
      query,
      brokerOrigin: broker.origin,
      fromOtherSite: request.headers["sec-fetch-site"] === "cross-site",
    });
    response.writeHead(status, { "content-type": "text/html; charset=utf-8", ...headers });
    response.end(text);
  }

  return {
    url,
    clientUrl: live ? url : `${url}${CLIENT_PATH}`,
    accounts,
    faults,
    received,
    uploads,
    subscriptions: sessions.subscriptions,
    async close(): Promise<void> {
      server.closeAllConnections();
      await Promise.all([new Promise((closed) => server.close(closed)), broker.close()]);
      uploads.close();
    },
  };
}

function listen(server: Server, port: number): Promise<void> {
  return new Promise((listening, failed) => {
    server.once("error", (error: NodeJS.ErrnoException) => {
      if (error.code !== "EADDRINUSE") failed(error);
      else server.listen(0, "127.0.0.1");
    });
    server.once("listening", listening);
    server.listen(port, "127.0.0.1");
  });
}

export type LocalServer = Awaited<ReturnType<typeof startLocalServer>>;

/** The session token: the client sends it as a bearer token, the server's own pages as a cookie. */
function tokenOf(request: IncomingMessage): string | null {
  const bearer = /^Bearer (.+)$/.exec(request.headers.authorization ?? "")?.[1];
  const cookie = /(?:^|;\s*)_t=([^;]+)/.exec(request.headers.cookie ?? "")?.[1];
  return bearer ?? cookie ?? null;
}
