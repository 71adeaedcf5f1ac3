/*
 * Pins down the order in which a refusal's texts are chosen: those of its fields, then its
 * message, then the fallback "?".
 */
import { ApiError } from "./ApiError";
import { serverMessage } from "./serverMessage";

/**
 * `serverMessage` looks under `error` in the body, so the wrapping matters: without it, even a
 * good message would give the fallback.
 */
const refusal = (error: unknown) => new ApiError(422, { error });
const field = (message: unknown) => ({ path: ["name"], message });

test.each([
  [
    "the fields' texts, each once",
    refusal({ message: "x", fields: [field(" A "), field("A"), field("B")] }),
    "A B",
  ],
  ["the server's sentence", refusal({ message: "Gruppen er fuld.", fields: null }), "Gruppen er fuld."],
  ["a bare status", refusal({ message: "HTTP 502" }), "?"],
  ["odd fields", refusal({ message: 4, fields: [null, field(7), field(" ")] }), "?"],
  ["no answer", new ApiError(0, "Network request failed"), "?"],
  ["another error", new Error("bug"), "?"],
])("%s", (_, error, text) => expect(serverMessage(error, "?")).toBe(text));
