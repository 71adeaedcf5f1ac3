import Constants from "expo-constants";

/** The settings that `app.config.ts` hands to the running app. */
export interface BuildSettings {
  kavroUrl?: string;
  webHost: string;
  siteUrl: string;
  brokerDomains: string[];
  identityDomain: string;
  crashReportUrl?: string;
  pushProjectId?: string;
}

export const configuredVersion: string | null = Constants.expoConfig?.version ?? null;
export const buildSettings: BuildSettings = Constants.expoConfig?.extra as BuildSettings;
