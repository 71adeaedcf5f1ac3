import type { BuildSettings } from "./buildConfig";

// The compiler puts the text of the whole configuration in this variable's place.
const config: { version?: string; extra: BuildSettings } = JSON.parse(process.env.APP_MANIFEST ?? "null");

export const configuredVersion: string | null = config.version ?? null;
export const buildSettings = config.extra;
