import type { ServerResponse } from "node:http";
import type { DataExport } from "@/account/records";
import { dataOf } from "@/demo/answers";
import type { Account } from "./Accounts";

/** A zip file without any files in it. */
const EMPTY_ZIP = Buffer.from(`504b0506${"00".repeat(18)}`, "hex");

/** Sends a finished copy of the account's data. The sample data only tells of them. */
export function sendExport(response: ServerResponse, account: Account | null, id: number): void {
  if (!account) return void response.writeHead(401).end();
  const exports = dataOf<DataExport[]>(account.demo.handle({ method: "GET", path: "/me/data-exports" }));
  const isReady = exports?.some((one) => one.id === id && one.status === "ready");
  if (!isReady) return void response.writeHead(410).end();
  response.writeHead(200, { "content-type": "application/zip", "cache-control": "no-store" });
  response.end(EMPTY_ZIP);
}
