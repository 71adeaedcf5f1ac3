/*
 * Renders the attachment views from made-up records, so that their layouts and states can be
 * compared on one page. The small factories image, pictures and film build the records through
 * makeAttachment, and POSTS groups them under the captions that Samples prints above them. After
 * those groups come the narrower layouts of a comment and a message. One switch holds the active
 * flag for the Attachments and YouTube samples; the message samples don't receive it. The records
 * in POSTS are built once, when the module loads, while those written inside Samples are built
 * anew on each render.
 */
import { useState } from "react";
import { View } from "react-native";
import { makeAttachment } from "@/demo/attachments";
import { Attachments } from "@/media/attachments/Attachments";
import { ImageGrid } from "@/media/attachments/ImageGrid";
import { YouTube } from "@/media/attachments/YouTube";
import type { Attachment } from "@/media/records";
import { VideoAttachment } from "@/media/video/VideoAttachment";
import { Switch } from "@/ui/controls/Switch";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { DemoApi, picture } from "../DemoApi";
import { Routes } from "../Routes";

export const title = "Media";

/** Attachments of every kind and in every state, as posts, comments and messages show them. */
export function Page() {
  return <Routes screens={{ index: Samples }} />;
}

function Samples() {
  const theme = useTheme();
  const [active, setActive] = useState(true);
  // In the message grids, 70 + 10 * count starts the ids at 80, 90, 100 and 120, so the four grids
  // don't share a picture: the grid of three takes 100 to 102, the grid of five 120 to 124.
  return (
    <DemoApi>
      <View style={{ paddingVertical: 12, gap: 12, backgroundColor: theme.bg }}>
        <View style={{ flexDirection: "row", justifyContent: "space-between", paddingHorizontal: 12 }}>
          <Text style={{ color: theme.text }}>I syne</Text>
          <Switch accessibilityLabel="I syne" value={active} onValueChange={setActive} />
        </View>
        {Object.entries(POSTS).map(([name, attachments]) => (
          <View key={name} style={{ gap: 6 }}>
            <Text style={{ color: theme.muted, paddingHorizontal: 12 }}>{name}</Text>
            <Attachments attachments={attachments} active={active} edge />
          </View>
        ))}
        <Text style={{ color: theme.muted, paddingHorizontal: 12 }}>i en kommentar</Text>
        <View style={{ paddingHorizontal: 12, gap: 12 }}>
          <Attachments attachments={[image(60, 3000, 1000)]} active={active} />
          <Attachments attachments={[image(61, 1000, 3000)]} active={active} />
          <Attachments attachments={[...pictures(62, 2), recording, paper]} active={active} />
        </View>
        <YouTube videoId="aqz-KE-bpKQ" active={active} />
        <YouTube videoId="eRsGyueVLvQ" active={active} />
        <Text style={{ color: theme.muted, paddingHorizontal: 12 }}>i en besked</Text>
        <View style={{ paddingHorizontal: 12, gap: 12, width: 260 }}>
          {[1, 2, 3, 5].map((count) => (
            <ImageGrid key={count} images={pictures(70 + 10 * count, count)} onOpen={() => {}} bubble />
          ))}
          <VideoAttachment a={film(120)} mine={false} />
          <VideoAttachment a={film(121, { status: "processing" })} mine />
          <VideoAttachment a={film(122, { status: "failed" })} mine />
        </View>
      </View>
    </DemoApi>
  );
}

function image(id: number, width = 1200, height = 900): Attachment {
  // Keeps the proportions of the original at a given width. A 3000 by 1000 picture asked for at
  // 160 becomes 160 by 53, rounded to whole pixels; a 1000 by 3000 one at 600 becomes 600 by 1800.
  const address = (side: number) => picture(`have-${id}`, side, Math.round((side * height) / width));
  return makeAttachment(id, "image", {
    url: address(width),
    renditions: { thumb: address(160), grid: address(600), display: address(1200) },
    filename: `have-${id}.jpg`,
    width,
    height,
  });
}

function pictures(from: number, count: number): Attachment[] {
  // Takes the ids from, from + 1 and so on, and alternates the shape: even positions are 1200 by
  // 900, odd ones 1200 by 1600. Callers must leave count ids free after from.
  return Array.from({ length: count }, (_, index) => image(from + index, 1200, index % 2 ? 1600 : 900));
}

function film(id: number, fields: Partial<Attachment> = {}): Attachment {
  // The fields come last, so a caller can replace a default or remove it: posterUrl: null leaves
  // the film without a poster. The length is a fraction on purpose of rounding: 59.6 seconds is 60
  // when rounded and 59 when cut off.
  return makeAttachment(id, "video", {
    url: "/media/sample/film.webm",
    posterUrl: picture(`kavro-video-${id}`, 960, 540),
    durationSeconds: 59.6,
    width: 1920,
    height: 1080,
    ...fields,
  });
}

const recording = makeAttachment(40, "audio", {
  url: "/media/sample/moede.mp3",
  filename: "moede-oktober.mp3",
  filesize: 3_400_000,
});
const paper = makeAttachment(41, "file", {
  url: "/media/sample/nyhedsbrev.pdf",
  filename: "Referat fra det meget lange møde i oktober.pdf",
  filesize: 13_264,
});

/**
 * Built while the module loads, so recording and paper must be declared above it. The factories
 * are function declarations and could stand anywhere. The keys serve both as captions and as React
 * keys.
 */
const POSTS: Record<string, Attachment[]> = {
  "ét bredt billede": [image(1, 3000, 1000)],
  "ét højt billede": [image(2, 1000, 3000)],
  "to billeder": pictures(3, 2),
  "tre billeder": pictures(5, 3),
  "fire billeder": pictures(8, 4),
  "billeder og film": [...pictures(12, 2), film(14), ...pictures(15, 3)],
  "en film, en optagelse og en fil": [film(20), recording, paper],
  "en film, der ikke findes": [film(21, { url: "/media/sample/ingen.webm", posterUrl: null })],
  "film på vej": [film(22, { status: "processing" })],
  "en film, der ikke blev til noget": [film(23, { status: "failed" })],
  "en fil uden endelse og en manglende optagelse": [
    makeAttachment(24, "file", { url: "/media/sample/ukendt", filename: "LÆSMIG" }),
    makeAttachment(25, "audio", { url: "/media/sample/ingen.mp3", filename: "væk.mp3" }),
  ],
  "intet at vise": [makeAttachment(26, "image", { status: "processing", url: "/x" })],
};
