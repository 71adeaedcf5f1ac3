import { installExpoGlobalPolyfill } from "expo-modules-core/src/polyfill/dangerous-internal";
import type { Answers } from "./nativeModules";

interface File {
  write: (content: Uint8Array) => void;
  bytesSync: () => Uint8Array<ArrayBuffer>;
}

interface Double extends Answers {
  cacheDirectory: string;
  FileSystemFile: new (address: string) => File;
  FileSystemDirectory: new (address: string) => { create: (how: { idempotent: boolean }) => void };
}

// The double is made of these.
installExpoGlobalPolyfill();
/** Expo's own double of its native module for files. They lie in memory, and stay when the app ends. */
export const files: Double = require("../node_modules/expo-file-system/mocks/FileSystem.ts");
