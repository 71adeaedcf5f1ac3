import { addBrowserFile } from "@/platform/files/browserFiles";
import { createApi } from "@/session/api/createApi";
import type { LocalFile } from "@/session/api/records";
import { createNativeTransport } from "@/session/api/transport";

/** The client's way to the server without its screens, for tests that call it inside a page. */
export function signedIn(token: string) {
  const transport = createNativeTransport(
    () => token,
    () => {},
  );
  return createApi(transport);
}

/** The chosen file, as a picker hands it on. */
export function picked(): LocalFile {
  const file = document.querySelector("input")?.files?.[0];
  if (!file) throw new Error("No file is chosen");
  return { uri: addBrowserFile(file), name: file.name, type: file.type };
}
