import type { IncomingMessage, Server, ServerResponse } from "node:http";
import { request as ask } from "node:http";
import { connect } from "node:net";

/**
 * Puts the client that Expo's development server builds in the exported one's place, on this server's own origin.
 * It then lives at the root, where the server's pages are too: a browser says whether it asks for a page of its own
 * or for one to show inside the client.
 */
export function liveClient(address: string, server: Server) {
  const { hostname, port } = new URL(address);

  // The channel through which changes arrive.
  server.on("upgrade", (request, socket, head) => {
    const upstream = connect(Number(port), hostname, () => {
      const headers = request.rawHeaders.reduce(
        (text, part, at) => text + part + (at % 2 === 0 ? ": " : "\r\n"),
        "",
      );
      upstream.write(`${request.method} ${request.url} HTTP/1.1\r\n${headers}\r\n`);
      upstream.write(head);
      upstream.pipe(socket).pipe(upstream);
    });
    upstream.on("error", () => socket.destroy());
    socket.on("error", () => upstream.destroy());
  });

  return {
    takes: ({ headers, url = "/" }: IncomingMessage) =>
      headers["sec-fetch-dest"] !== "iframe" && !url.startsWith("/sider/"),
    send(request: IncomingMessage, response: ServerResponse): void {
      const forwarded = ask(
        { hostname, port, path: request.url, method: request.method, headers: request.headers },
        (answer) => {
          response.writeHead(answer.statusCode ?? 502, answer.headers);
          answer.pipe(response);
        },
      );
      forwarded.on("error", () => {
        response.writeHead(503, { "content-type": "text/plain; charset=utf-8", refresh: "2" });
        response.end("Klienten er ved at blive bygget …");
      });
      request.pipe(forwarded);
    },
  };
}
