/*
 * Puts the demo's `handle` behind the app's transport interface, with timers in place of a
 * network. Requests wait a fixed time and are then answered by the world; uploads advance in steps
 * and end with the file in `world.uploads`, where its id leads back to it.
 */
import type {
  ApiRequest,
  LocalFile,
  ReportProgress,
  Transport,
  TransportResponse,
} from "@/session/api/records";
import { isRecord } from "@/session/isRecord";
import type { DemoWorld } from "./area";

const ANSWER_MS = 120;
const UPLOAD_STEP_MS = 150;
const UPLOAD_STEPS = 4;

/** Answers from the sample data, about as fast as a server would. */
export function createDemoTransport(world: Pick<DemoWorld, "handle" | "uploads">): Transport {
  // Counts for one transport; an id is taken when an upload finishes, not when it starts.
  let nextUploadId = 5000;

  function request({ method, path, query, body }: ApiRequest): Promise<TransportResponse> {
    return new Promise((resolve) => {
      // The world is asked when the delay is over, so the answer includes changes made in the
      // meantime. A body that isn't a record is passed on as undefined.
      setTimeout(() => {
        resolve(
          world.handle({ method, path, query: sentQuery(query), body: isRecord(body) ? body : undefined }),
        );
      }, ANSWER_MS);
    });
  }

  function upload(file: LocalFile, status: string, onProgress?: ReportProgress): Promise<TransportResponse> {
    return new Promise((resolve) => {
      let step = 0;
      const timer = setInterval(() => {
        step += 1;
        onProgress?.(step / UPLOAD_STEPS);
        if (step < UPLOAD_STEPS) return;
        // Without this the timer would go on and store the file under another id every 150 ms.
        clearInterval(timer);
        const id = nextUploadId;
        nextUploadId += 1;
        // Stored before the promise resolves, so whoever gets the id can use it at once.
        world.uploads.set(id, file);
        const data = {
          id,
          filename: file.name,
          contentType: file.type,
          filesize: 0,
          width: null,
          height: null,
          status,
        };
        resolve({ status: 201, body: { data, meta: {} } });
      }, UPLOAD_STEP_MS);
    });
  }

  return {
    request,
    upload: (file, _scope, onProgress) => upload(file, "ready", onProgress),
    uploadVideo: (file, _scope, onProgress) => upload(file, "processing", onProgress),
  };
}

/** Lists are sent with commas between their entries. All keys stay, even those without a value. */
function sentQuery(query: ApiRequest["query"] = {}): Record<string, unknown> {
  // A list such as `[2, 3]` becomes "2,3".
  return Object.fromEntries(
    Object.entries(query).map(([name, value]) => [name, Array.isArray(value) ? value.join(",") : value]),
  );
}
