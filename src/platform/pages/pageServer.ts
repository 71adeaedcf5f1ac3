/** On a phone the build alone says where the server is. */
export const pageServer: string | undefined = undefined;
