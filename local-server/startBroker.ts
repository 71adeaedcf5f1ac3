import type { AddressInfo } from "node:net";
import { createServer } from "node:http";
import { brokerPage } from "./pages/brokerPages";

/** The stand-in for the identity broker: a server of its own, so that its pages are on another origin. */
export async function startBroker() {
  const server = createServer((request, response) => {
    const { pathname, searchParams } = new URL(request.url ?? "/", "http://broker.localhost");
    const page = brokerPage(pathname, searchParams);
    response.writeHead(page ? 200 : 404, { "content-type": "text/html; charset=utf-8" });
    response.end(page?.markup ?? "Ikke fundet");
  });
  await new Promise<void>((listening) => server.listen(0, "127.0.0.1", listening));
  return {
    origin: `http://login.broker.localhost:${(server.address() as AddressInfo).port}`,
    async close(): Promise<void> {
      server.closeAllConnections();
      await new Promise((closed) => server.close(closed));
    },
  };
}
