import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { GUTTER } from "@/ui/layout";
import type { Attachment } from "../records";
import { splitMedia } from "../splitMedia";
import type { TapWrapper } from "../tapWrapper";
import { Lightbox } from "../viewer/Lightbox";
import { AudioChip } from "./AudioChip";
import { FileChip } from "./FileChip";
import { ImageGrid } from "./ImageGrid";
import { PostVideo } from "./PostVideo";

interface AttachmentsProps {
  attachments: readonly Attachment[];
  /** Whether the post or comment is in sight: players pause when it isn't. */
  active: boolean;
  /** Pictures and films reach the edges of what holds them, as on a post's card. */
  edge?: boolean;
  tap?: TapWrapper;
}

/** The pictures, films, recordings and files of a post or a comment; nothing when none of them can be shown. */
export function Attachments({ attachments, active, edge = false, tap }: AttachmentsProps) {
  const { grid, videos, files } = splitMedia(attachments);
  const [viewer, setViewer] = useState<{ images: Attachment[]; index: number } | null>(null);
  if (grid.length + videos.length + files.length === 0) return null;

  const frame = edge ? undefined : styles.frame;
  return (
    <View style={styles.column}>
      {grid.length > 0 && (
        <View style={frame}>
          <ImageGrid
            images={grid}
            whole={!edge}
            onOpen={(index) => setViewer({ images: grid, index })}
            tap={tap}
          />
        </View>
      )}
      {videos.map((video) => (
        <View key={video.id} style={frame}>
          <PostVideo a={video} active={active} tap={tap} />
        </View>
      ))}
      {files.map((file) => (
        <View key={file.id} style={edge && styles.inset}>
          {file.kind === "audio" ? <AudioChip a={file} active={active} /> : <FileChip a={file} />}
        </View>
      ))}
      {viewer && <Lightbox images={viewer.images} index={viewer.index} onClose={() => setViewer(null)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  frame: { borderRadius: 12, overflow: "hidden" },
  inset: { paddingHorizontal: GUTTER },
});
