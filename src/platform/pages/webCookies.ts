import { TurboModuleRegistry, type TurboModule } from "react-native";

interface Networking extends TurboModule {
  clearCookies(done: (cleared: boolean) => void): void;
}

/** Signs the app's web pages out: they share one cookie store, and nothing in it outlives a sign-out. */
export function forgetWebSession(): void {
  TurboModuleRegistry.get<Networking>("Networking")?.clearCookies(() => {});
}
