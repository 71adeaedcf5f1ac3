/*
 * Builds the composer's row of tools in a fixed order from what the caller can offer. The three
 * that attach something hand a picker to the uploads, while the others only call back to the
 * caller.
 */
import { pickFiles, pickPhotos } from "@/compose/attachments/pickers";
import { useTakePhoto } from "@/compose/attachments/useTakePhoto";
import type { Uploads } from "@/compose/attachments/useUploads";
import { keepsTyping } from "@/platform/fields/keepsTyping";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { ComposerTool } from "./ComposerTools";

interface ToolsOptions {
  uploads: Uploads;
  /** Missing in an edit, which changes neither poll nor title. */
  poll?: Pick<ComposerTool, "selected" | "disabled" | "onPress">;
  title?: Pick<ComposerTool, "selected" | "onPress">;
  onEmoji: () => void;
  onMention: () => void;
}

export function useComposerTools({ uploads, poll, title, onEmoji, onMention }: ToolsOptions): ComposerTool[] {
  const t = useT(postComposerMessages);
  const { green } = useTheme();
  const takePhoto = useTakePhoto();
  // Shared by the three attaching tools, so they are disabled together when the uploads are full;
  // emoji and mention stay usable.
  const files = { ...keepsTyping, disabled: uploads.full };
  // A missing `poll` or `title` leaves undefined in its place, which the filter below takes out:
  // an edit with neither gets five tools, a post with both gets seven.
  const tools: (ComposerTool | undefined)[] = [
    {
      icon: "images-outline",
      label: t.photoVideo,
      colour: green,
      ...files,
      onPress: () => void uploads.add((most) => pickPhotos(most)),
    },
    { icon: "camera-outline", label: t.camera, ...files, onPress: () => void uploads.add(takePhoto) },
    { icon: "attach-outline", label: t.attachFile, ...files, onPress: () => void uploads.add(pickFiles) },
    poll && { icon: "stats-chart-outline", label: t.poll, ...poll },
    title && { icon: "text-outline", label: t.title, hint: t.addTitle, ...title },
    { icon: "happy-outline", label: t.insertEmoji, onPress: onEmoji },
    { icon: "at-outline", label: t.mentionSomeone, onPress: onMention },
  ];
  return tools.filter((tool) => tool !== undefined);
}
