/*
 * Tests VoiceMemo without a microphone or a file system, both of which are mocked. record sets up
 * what the next recordings will give, and the tests then drive start, stop, drop and close and
 * look at three things: the state in the store, the files deleted and the troubles told. Each test
 * gets a new memo, but they share the mocks.
 */
import { deleteFile } from "@/platform/files/uploadFiles";
import { startRecording, type Recording } from "@/platform/microphone";
import { VoiceMemo } from "./VoiceMemo";

// Jest moves these mocks above the imports, so VoiceMemo gets them as well.
jest.mock("@/platform/files/uploadFiles", () => ({ deleteFile: jest.fn(async () => {}) }));
jest.mock("@/platform/microphone", () => ({ startRecording: jest.fn() }));

const FILE = "file:///memo.m4a";
const tell = jest.fn();
let memo: VoiceMemo;
/** The recording breaks off. */
let breakOff: () => void;

/**
 * The seconds never advance: a test states how long the recording has lasted. A null file stands
 * for a recording that left nothing behind.
 */
function record(seconds: number, file: string | null = FILE) {
  const recording: Recording = { seconds: () => seconds, stop: jest.fn(async () => file) };
  jest.mocked(startRecording).mockImplementation(async (onLost) => {
    breakOff = onLost;
    return recording;
  });
  return recording;
}

beforeEach(() => {
  // Clears the calls but not the implementations, so deleteFile still returns a promise in the
  // next test.
  jest.clearAllMocks();
  memo = new VoiceMemo(tell);
});

test("what was recorded can be heard until it is recorded again, or the form goes", async () => {
  record(1);
  await memo.start();
  expect(memo.state.get()).toEqual({ recorder: "recording", file: null });
  // Not awaited on purpose: the calls below must arrive while the recorder is still stopping.
  const stopping = memo.stop();
  // Neither a second press nor a new start does anything now.
  await Promise.all([memo.stop(), memo.start()]);
  await stopping;
  expect(memo.state.get()).toEqual({ recorder: "idle", file: FILE });
  expect(startRecording).toHaveBeenCalledTimes(1);
  memo.drop();
  expect(deleteFile).toHaveBeenCalledWith(FILE);
  expect(memo.state.get().file).toBeNull();

  await memo.start();
  await memo.stop();
  memo.close();
  // Once for the drop and once for the close, which deletes the second recording.
  expect(deleteFile).toHaveBeenCalledTimes(2);
  expect(tell).not.toHaveBeenCalled();
});

test("less than a second is dropped without a word", async () => {
  // Just under the limit; the first test keeps a recording of exactly 1.
  record(0.9);
  await memo.start();
  await memo.stop();
  expect(memo.state.get()).toEqual({ recorder: "idle", file: null });
  expect(deleteFile).toHaveBeenCalledWith(FILE);
  expect(tell).not.toHaveBeenCalled();
});

test("what goes wrong is told, and the microphone is ready again", async () => {
  jest.mocked(startRecording).mockResolvedValueOnce("refused");
  await memo.start();
  jest.mocked(startRecording).mockRejectedValueOnce(new Error("busy"));
  await memo.start();
  record(5);
  await memo.start();
  // The recording ends by itself here, without a stop. The one after it is stopped properly but
  // gives no file, and both are told as "lost".
  breakOff();
  record(5, null);
  await memo.start();
  await memo.stop();
  expect(tell.mock.calls.flat()).toEqual(["refused", "notStarted", "lost", "lost"]);
  expect(memo.state.get()).toEqual({ recorder: "idle", file: null });
});

test("a form that goes lets go of the microphone, even of one that is only opening", async () => {
  const recording = record(5);
  const starting = memo.start();
  // Comes before startRecording has answered, so the recording arrives at a memo that is already
  // closed and must be stopped and deleted then.
  memo.close();
  await starting;
  expect(recording.stop).toHaveBeenCalled();
  expect(deleteFile).toHaveBeenCalledWith(FILE);
  expect(tell).not.toHaveBeenCalled();
});
