import { requireOptionalNativeModule } from "expo-modules-core";

/** One of the app's own native modules, or null in a build that lacks it. */
export function nativeModule<T>(name: string): T | null {
  return requireOptionalNativeModule<T>(name);
}
