/*
 * Shows the message composer empty, prefilled, with attachments, and while sending a reply,
 * followed by a picture cropper. Each Sample keeps its own text and its own UploadList, whose
 * files go to a simulated upload function in place of a server. Sending shows a toast with the
 * text and the number of drafts, and leaves both as they are. The toasts need the ToastProvider
 * that Page puts around the samples.
 */
import { useState, type ComponentProps } from "react";
import { View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import type { DraftAttachment } from "@/compose/attachments/draftAttachment";
import { UploadList } from "@/compose/attachments/UploadList";
import { Composer } from "@/compose/composer/Composer";
import { COVER_ASPECT } from "@/compose/crop/aspects";
import { useCroppedUpload } from "@/compose/crop/useCroppedUpload";
import { inlinePictures } from "@/demo/pictures/addresses";
import { Button } from "@/ui/controls/Button";
import { useTheme } from "@/ui/theme";
import { ToastProvider, useToast } from "@/ui/toast";

export const title = "Composer";

const picture = inlinePictures();
/**
 * A completed picture upload, which the other drafts spread and then override field by field.
 */
const FINISHED: DraftAttachment = {
  key: "a1",
  uri: picture("have", 256, 256),
  name: "haven.jpg",
  type: "image/jpeg",
  isImage: true,
  isVideo: false,
  duration: null,
  progress: 1,
  uploadId: 1,
  failed: false,
};
/**
 * One draft for each look: finished, 60% uploaded, failed, a document, and a video of 75 seconds.
 * The keys must differ, because the spread would otherwise repeat "a1".
 */
const DRAFTS: DraftAttachment[] = [
  FINISHED,
  { ...FINISHED, key: "a2", uri: picture("skur", 256, 256), uploadId: null, progress: 0.6 },
  { ...FINISHED, key: "a3", uploadId: null, failed: true },
  { ...FINISHED, key: "a4", name: "referat fra mødet i juni.pdf", type: "application/pdf", isImage: false },
  {
    ...FINISHED,
    key: "a5",
    name: "fest.mp4",
    type: "video/mp4",
    isImage: false,
    isVideo: true,
    duration: 75,
  },
];

/** The bar in which comments and messages are written, in its states, and the screen that crops a cover. */
export function Page() {
  const theme = useTheme();
  return (
    <ToastProvider>
      <View style={{ gap: 28, paddingVertical: 20, backgroundColor: theme.bg }}>
        <Sample onEmoji={() => {}} />
        <Sample first="Kære Kavro-bot, hvornår er næste fællesspisning i haven?" greetsBot />
        <Sample first={"Her er billederne fra i går.\nDe store er på vej."} drafts={DRAFTS} />
        <Sample
          sending
          first="Skal jeg tage kaffe med?"
          bar={{
            icon: "arrow-undo",
            title: "Svarer Frederik",
            body: "Vi mødes ved skuret klokken ti, og så",
            onClose: () => {},
          }}
        />
        <Crop />
      </View>
    </ToastProvider>
  );
}

/** Chooses a picture and crops it to the shape of a cover. */
function Crop() {
  const [cover, setCover] = useState<string | null>(null);
  const { pick, cropper } = useCroppedUpload({
    place: "sample",
    aspect: COVER_ASPECT,
    // Saving puts the cropped picture's address in state, which makes the preview below appear;
    // nothing is uploaded.
    save: async ({ uri }) => setCover(uri),
    onUnreadable: () => {},
    onFailed: () => {},
  });
  return (
    <View style={{ gap: 12, paddingHorizontal: 16 }}>
      <Button label="Vælg et cover" onPress={pick} />
      {cover !== null && <Image source={cover} contentFit="contain" style={{ height: 120 }} />}
      {cropper}
    </View>
  );
}

/**
 * Every Composer prop is optional here because Sample supplies the required ones. The rest are
 * spread last in the element, so a prop given to a sample wins over the default.
 */
interface SampleProps extends Partial<ComponentProps<typeof Composer>> {
  first?: string;
  drafts?: readonly DraftAttachment[];
}

/** Its uploads take a while, and every third fails. */
function Sample({ first = "", drafts, ...props }: SampleProps) {
  const toast = useToast();
  const [text, setText] = useState(first);
  // The initialiser runs on mount, so typing re-renders the composer without replacing the list
  // and losing uploads in progress.
  const [files] = useState(() => new UploadList({ send: upload }, drafts));
  return (
    <Composer
      bottomInset={0}
      words={WORDS}
      onSend={() => toast(`${text} (${files.state.get().drafts.length} filer)`)}
      files={files}
      text={text}
      onChangeText={setText}
      {...props}
    />
  );
}

const WORDS = { placeholder: "Skriv en besked…", field: "Skriv en besked", send: "Send" };

/**
 * Shared by all samples, so the count of three runs across the page and not per composer.
 */
let uploads = 0;

async function upload(_: DraftAttachment, onProgress: (fraction: number) => void): Promise<number> {
  uploads += 1;
  // Keeps this upload's number before the first wait, since others may raise the counter
  // meanwhile.
  const id = uploads;
  // Ten steps of 200 ms report 0.1 up to 1, about two seconds in all.
  for (let step = 1; step <= 10; step += 1) {
    await new Promise((resolve) => setTimeout(resolve, 200));
    onProgress(step / 10);
  }
  // Uploads 3, 6, 9 and so on fail after progress has already reached 1, so the failure arrives on
  // a full bar.
  if (id % 3 === 0) throw new Error("Sample failure");
  return id;
}
