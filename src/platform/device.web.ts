/*
 * Gives a browser's values for what a phone reports about itself: there is no installed package
 * and no update, so the installed version is the configured one and the rest is null or fixed.
 */
import { configuredVersion } from "./buildConfig";

export const apiLevel = "0";
export const appVersion: string | null = configuredVersion;
export const installedVersion: string | null = appVersion;
export const buildNumber: string | null = null;
export const updateId: string | null = null;
export const updateCreatedAt: string | null = null;
export const updateChannel: string | null = null;
export const isPhysicalDevice = false;
