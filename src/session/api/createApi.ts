import { isRecord } from "../isRecord";
import { ApiError } from "./ApiError";
import { adminCalls } from "./adminCalls";
import { adminSettingsCalls } from "./adminSettingsCalls";
import { documentCalls } from "./documentCalls";
import { eventCalls } from "./eventCalls";
import { groupCalls } from "./groupCalls";
import { groupListCalls } from "./groupListCalls";
import { messageCalls } from "./messageCalls";
import { newsCalls } from "./newsCalls";
import { notificationCalls } from "./notificationCalls";
import { postCalls } from "./postCalls";
import { profileCalls } from "./profileCalls";
import type { ServerMeta, Transport } from "./records";
import { createRequests } from "./requests";
import { searchCalls } from "./searchCalls";
import { settingsCalls } from "./settingsCalls";
import { uploadCalls } from "./uploadCalls";

/** Everything that the app asks of the server, one operation each. */
export type Api = ReturnType<typeof createApi>;

/** `requests` are the plain ones of the transport, which repeat nothing; screens get those of `withSecondTry`. */
export function createApi(transport: Transport, requests = createRequests(transport)) {
  let serverMeta: Promise<ServerMeta> | null = null;

  /** What the server can do. It is asked once; after a failure, also of a video, the next caller asks again. */
  function meta(): Promise<ServerMeta> {
    serverMeta ??= requests
      .get<ServerMeta>("/meta")
      .then(({ data }) => {
        if (!isRecord(data)) throw new ApiError(200, data);
        return data;
      })
      .catch((failure: unknown) => {
        serverMeta = null;
        throw failure;
      });
    return serverMeta;
  }

  return {
    ...postCalls(requests),
    ...groupCalls(requests),
    ...notificationCalls(requests),
    ...adminSettingsCalls(requests),
    ...groupListCalls(requests),
    ...profileCalls(requests),
    ...eventCalls(requests),
    ...documentCalls(requests),
    ...settingsCalls(requests),
    ...adminCalls(requests),
    ...searchCalls(requests),
    ...newsCalls(requests),
    ...messageCalls(requests),
    ...uploadCalls(transport, meta, () => {
      serverMeta = null;
    }),
    meta,
  };
}
