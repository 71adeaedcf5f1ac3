/*
 * Builds the constants and functions that `createModule` puts behind what a native module offers,
 * for one phone. Secrets live in a map made anew by each `createAnswers` call, while picked files
 * go into the shared double from files.ts and outlast it. Time comes from the phone's clock.
 */
import { version } from "react-native/package.json";
import { files } from "./files";
import { UNANSWERED, type Answers } from "./nativeModules";
import { createNetwork } from "./network";
import type { Phone } from "./Phone";
import { SIZE } from "./Screen";

const GRANTED = { status: "granted", granted: true, canAskAgain: true };
/**
 * At a scale of 1, physical pixels equal layout units, so the app is told of the same 390 by 844
 * that Screen.ts gives every view.
 */
const pixels = { ...SIZE, scale: 1, fontScale: 1, densityDpi: 160 };

/** What the phone answers, by module, where null won't do. */
export function createAnswers(phone: Phone, config: unknown): Record<string, Answers> {
  const [major, minor] = version.split(".").map(Number);
  const secrets = new Map<string, string>();
  const picked = (name: string) => {
    const uri = files.cacheDirectory + name;
    // Writes the file before its address is handed out, so that the app can read what it picked.
    // The same name gives the same address again.
    new files.FileSystemFile(uri).write(new Uint8Array(1000));
    return {
      canceled: false,
      assets: [{ uri, name, fileName: name, type: "image", width: 800, height: 600 }],
    };
  };

  const picture = {
    width: 800,
    height: 600,
    release() {},
    saveAsync: async () => picked("changed.jpeg").assets[0],
  };
  // Each step returns this same editor, so calls chain to any length, and the picture stays 800 by
  // 600 whatever was asked.
  const editor = { crop: () => editor, resize: () => editor, release() {}, renderAsync: async () => picture };

  return {
    ...createNetwork(phone),
    AppState: {
      getConstants: () => ({ initialAppState: "active" }),
      getCurrentAppState: (tell: (state: object) => void) => tell({ app_state: "active" }),
    },
    DeviceInfo: {
      getConstants: () => ({ Dimensions: { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels } }),
    },
    DialogManagerAndroid: phone.dialogs.module,
    IntentAndroid: { getInitialURL: () => phone.link },
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (run: (deadline: object) => void) =>
        phone.clock.setTimeout(() => run({ didTimeout: false, timeRemaining: () => 49 }), 1),
    },
    NativeMicrotasksCxx: { queueMicrotask },
    NativePerformanceCxx: { now: () => phone.clock.performance.now() },
    PlatformConstants: { getConstants: () => ({ Version: 35, reactNativeVersion: { major, minor } }) },
    // A debug build looks for its server there.
    SourceCode: { getConstants: () => ({ scriptURL: "http://localhost/index.bundle" }) },

    ExpoAsset: { downloadAsync: (address: string) => address },
    ExpoDevice: { isDevice: true },
    ExpoDocumentPicker: { getDocumentAsync: () => picked("report.pdf") },
    ExpoImageManipulator: { manipulate: () => editor },
    ExpoNotificationPermissionsModule: { getPermissionsAsync: () => GRANTED },
    ExpoSecureStore: {
      getValueWithKeySync: (key: string) => secrets.get(key),
      setValueWithKeySync: (value: string, key: string) => void secrets.set(key, value),
    },
    ExponentConstants: { executionEnvironment: "bare", manifest: JSON.stringify(config) },
    ExponentImagePicker: {
      requestCameraPermissionsAsync: () => GRANTED,
      launchCameraAsync: () => {
        if (!phone.endsBehindCamera) return picked("taken.jpeg");
        new files.FileSystemDirectory(`${files.cacheDirectory}ImagePicker`).create({ idempotent: true });
        picked("ImagePicker/left.jpeg");
        // The picture already lies in the cache, but the app never gets its address. It must be
        // this very promise: `createModule` compares by identity and would have the phone hold any
        // other.
        return UNANSWERED;
      },
      launchImageLibraryAsync: () => picked("chosen.jpeg"),
    },
    FileSystem: files,
  };
}
