import { Platform } from "react-native";
import * as Application from "expo-application";
import * as Device from "expo-device";
import * as Updates from "expo-updates";
import { configuredVersion } from "./buildConfig";

export const apiLevel = String(Platform.Version);
/** The version that the build configuration names. */
export const appVersion: string | null = configuredVersion;
/** The version of the installed package, as the phone reports it. */
export const installedVersion = Application.nativeApplicationVersion;
export const buildNumber = Application.nativeBuildVersion;
// The code that was installed with the app has an id and a time too, but is no update.
const update = Updates.isEmbeddedLaunch ? null : Updates;
export const updateId: string | null = update?.updateId ?? null;
export const updateCreatedAt: string | null = update?.createdAt?.toISOString() ?? null;
export const updateChannel: string | null = Updates.channel || null;
export const isPhysicalDevice = Device.isDevice;
