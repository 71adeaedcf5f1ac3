/** In a browser the server that sent the client is the one to talk to, unless the build names another. */
export const pageServer: string | undefined = globalThis.location?.origin;
