import { requestRecordingPermissionsAsync, type AudioRecorder } from "expo-audio";
import { requireNativeModule } from "expo-modules-core";
import { deleteFile } from "./files/uploadFiles";

/** What is being said into the phone. */
export interface Recording {
  /** How long it is by now, in seconds. While a call takes the screen it stands still. */
  seconds: () => number;
  /** Ends it and lets go of the microphone. Resolves to the address of its file, or null when none came of it. */
  stop: () => Promise<string | null>;
}

type Recorder = Omit<AudioRecorder, "stop"> & {
  /** Android tells which file it was, but names none when the recording couldn't be ended properly. */
  stop: () => Promise<{ url?: string }>;
};

interface RecordingModule {
  AudioRecorder: new (options: object) => Recorder;
}

const SPEECH = {
  extension: ".m4a",
  outputFormat: "mpeg4",
  audioEncoder: "aac",
  sampleRate: 44_100,
  numberOfChannels: 1,
  bitRate: 64_000,
};

/**
 * Begins to record; "refused" when the user keeps the microphone from the app. `onLost` hears when the recording breaks
 * off: nothing is left of it then.
 */
export async function startRecording(onLost: () => void): Promise<Recording | "refused"> {
  const { granted } = await requestRecordingPermissionsAsync();
  if (!granted) return "refused";

  const { AudioRecorder } = requireNativeModule<RecordingModule>("ExpoAudio");
  const recorder = new AudioRecorder(SPEECH);
  const discard = () => {
    const file = recorder.uri;
    recorder.release();
    if (file) deleteFile(file).catch(() => {});
  };
  try {
    await recorder.prepareToRecordAsync();
    recorder.record();
  } catch (failure) {
    discard();
    throw failure;
  }
  const failing = recorder.addListener("recordingStatusUpdate", ({ hasError }) => {
    if (!hasError) return;
    failing.remove();
    discard();
    onLost();
  });
  return {
    seconds: () => recorder.currentTime,
    stop: async () => {
      failing.remove();
      const { url } = await recorder.stop().catch(() => ({ url: undefined }));
      if (url) recorder.release();
      else discard();
      return url ?? null;
    },
  };
}
