import { createApi } from "@/session/api/createApi";
import type { ApiRequest, TransportResponse } from "@/session/api/records";

interface Asked extends ApiRequest {
  answer: (data: unknown, meta?: object) => Promise<void>;
  refuse: (status: number, body?: unknown) => Promise<void>;
}

/** A server whose answers wait until the test gives them, in any order. Needs fake timers. */
export function createTestServer() {
  const asked: Asked[] = [];
  const request = (asking: ApiRequest) =>
    new Promise<TransportResponse>((resolve) => {
      const reply = async (status: number, body: unknown) => {
        resolve({ status, body });
        await jest.advanceTimersByTimeAsync(0);
      };
      asked.push({
        ...asking,
        answer: (data, meta = {}) => reply(200, { data, meta }),
        refuse: (status, body = null) => reply(status, body),
      });
    });
  const noUpload = () => Promise.reject(new Error("no uploads here"));

  return {
    api: createApi({ request, upload: noUpload, uploadVideo: noUpload }),
    asked,
    /** The latest request, or one before it. */
    last: (back = 1): Asked => {
      const found = asked.at(-back);
      if (!found) throw new Error("Nothing was asked");
      return found;
    },
  };
}
