/*
 * Starts the local server and sends each request to the module that answers it. Starting up has a
 * fixed order: the broker's origin and the server's port must be known before the objects that are
 * built with them. A request then passes through faults and an optional delay, and is matched by
 * path from the narrowest API routes to the web pages, where the first match answers. The API gets
 * the path as written, while the branches after it get a decoded and normalized one. The caller
 * gets the addresses, the shared state and a close that also ends the broker.
 */
import type { IncomingMessage, Server, ServerResponse } from "node:http";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { posix } from "node:path";
import { refused } from "@/demo/answers";
import { decodedPath } from "@/session/readPath";
import { Accounts, type Mailbox } from "./Accounts";
import { Api } from "./Api";
import { CLIENT_PATH, sendClientFile } from "./clientFiles";
import { Faults } from "./Faults";
import { sendJson } from "./json";
import { liveClient } from "./liveClient";
import { pageFor } from "./pages/pageFor";
import { sendEmoji } from "./sendEmoji";
import { sendExport } from "./sendExport";
import { sendMedia } from "./sendMedia";
import { startBroker } from "./startBroker";
import { tokenOf } from "./tokenOf";
import { Uploads } from "./Uploads";

const API_PATH = "/api/v1";
const EXPORT = new RegExp(`^${API_PATH}/me/data-exports/(\\d+)/download$`);
const VIDEO_STILLS = `${API_PATH}/link-previews/youtube-thumbnail/`;

interface LocalServerOptions {
  /** The folder of the exported browser client, or the address of a development server that builds it. */
  client: string;
  /** 0 takes any free port, and so does a port that something else holds. */
  port?: number;
  /** Gets what the real server would send by e-mail. */
  deliver?: Mailbox;
}

/**
 * A small stand-in for the Kavro server: the client under `/app`, the interface under `/api/v1` over the sample
 * data, and simple pages at the server's web paths.
 */
export async function startLocalServer({ client, port = 0, deliver = () => {} }: LocalServerOptions) {
  const broker = await startBroker();
  const server = createServer();
  // The port that was really taken goes into the address, which Uploads and Accounts are built
  // with.
  const url = `http://localhost:${await listen(server, port)}`;
  const faults = new Faults();
  const uploads = new Uploads(url);
  const accounts = new Accounts(url, uploads.asLocalFiles, deliver);
  const api = new Api(accounts, uploads, broker.origin);
  // An address makes the client live, and anything else is read as a folder. liveClient gets the
  // server as well as the address.
  const live = client.startsWith("http:") ? liveClient(client, server) : null;

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    // True means that the fault has dealt with the request, so nothing more may be sent.
    if (await faults.strike(request, response)) return;
    // Milliseconds, spread by half to either side: LATENCY=200 waits from 100 to just under 300.
    // It is read anew for each request, and API paths alone are delayed.
    const late = Number(process.env.LATENCY ?? 0);
    if (late && (request.url ?? "").includes("/api/v1/"))
      await new Promise((go) => setTimeout(go, late * (0.5 + Math.random())));
    const { pathname: written, searchParams: query } = new URL(url + (request.url ?? "/"));
    // The interface's operations decode the parts of their paths themselves.
    if (written.startsWith(VIDEO_STILLS)) {
      // A still for `abc` becomes `/media/film-abc-960x540.svg`, which sendMedia draws as a 960 by
      // 540 picture with the key `film-abc` when no upload or sample file has that path.
      return sendMedia(
        request,
        response,
        `/media/film-${written.slice(VIDEO_STILLS.length)}-960x540.svg`,
        uploads,
      );
    }
    // Like the stills above, this has to come before the general API branch, whose prefix matches
    // it too.
    const [, exportId] = EXPORT.exec(written) ?? [];
    if (exportId !== undefined) {
      return sendExport(response, accounts.byToken(tokenOf(request)), Number(exportId));
    }
    if (written.startsWith(`${API_PATH}/`)) {
      // The API knows its paths without the prefix: `/api/v1/me` is asked for as `/me`.
      return sendJson(response, await api.answer(request, written.slice(API_PATH.length), query));
    }

    const plain = decodedPath(written);
    if (plain === null) return void response.writeHead(400).end();
    // Normalizing has to follow decoding and precede the prefix checks: `/media/../x` becomes `/x`
    // and no longer counts as media.
    const path = posix.normalize(plain);
    if (path.startsWith("/tus/")) return uploads.tus(request, response);
    if (path.startsWith("/media/")) return sendMedia(request, response, path, uploads);
    if (path.startsWith("/emoji/")) return sendEmoji(response, path);
    // Asked after the server's own paths, so the live client is offered just what they leave.
    if (live?.takes(request)) return live.send(request, response);
    if (path === CLIENT_PATH || path.startsWith(`${CLIENT_PATH}/`)) {
      return sendClientFile(client, path, request, response);
    }
    const { status, headers, text } = pageFor(path, {
      account: accounts.byToken(tokenOf(request)),
      query,
      brokerOrigin: broker.origin,
      fromOtherSite: request.headers["sec-fetch-site"] === "cross-site",
    });
    // The page's own headers come last and can replace the content type.
    response.writeHead(status, { "content-type": "text/html; charset=utf-8", ...headers });
    response.end(text);
  }

  // Nothing is awaited between listening and this line, so the handler is in place before a
  // request can arrive.
  server.on("request", (request, response) => {
    answer(request, response).catch((error: unknown) => {
      // A broken connection is no fault of the server's.
      if (response.destroyed) return;
      console.error(error);
      // Once headers are out the status can't change, so the connection is cut and the client sees
      // a broken answer, not a complete one.
      if (!response.headersSent) sendJson(response, refused(500, "internal", "Noget gik galt."));
      else response.destroy();
    });
  });

  return {
    url,
    clientUrl: live ? url : `${url}${CLIENT_PATH}`,
    accounts,
    faults,
    uploads,
    received: api.received,
    async close(): Promise<void> {
      // Open connections would keep server.close waiting. Uploads close last, when neither server
      // is running any more.
      server.closeAllConnections();
      await Promise.all([new Promise((closed) => server.close(closed)), broker.close()]);
      uploads.close();
    },
  };
}

export type LocalServer = Awaited<ReturnType<typeof startLocalServer>>;

/** Returns the port that it got. */
async function listen(server: Server, port: number): Promise<number> {
  await new Promise<void>((listening, failed) => {
    // A taken port leads to a second try on port 0, and the listener below then resolves for that
    // one. Other errors reject, and startLocalServer fails with them.
    server.once("error", (error: NodeJS.ErrnoException) => {
      if (error.code !== "EADDRINUSE") failed(error);
      else server.listen(0, "127.0.0.1");
    });
    server.once("listening", listening);
    server.listen(port, "127.0.0.1");
  });
  return (server.address() as AddressInfo).port;
}
