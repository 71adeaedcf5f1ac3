/*
 * Draws the contents of one message as segments that together look like a single bubble. A few
 * emoji on their own leave early and get no background. Otherwise the parts that exist are listed
 * in the order they are drawn, and a part's place in that list decides which of the bubble's
 * corners it gets. The only state is the picture being viewed, which the grid sets and the
 * lightbox clears.
 */
import { useState } from "react";
import { StyleSheet, View, type TextProps } from "react-native";
import { ImageGrid } from "@/media/attachments/ImageGrid";
import type { MediaSplit } from "@/media/splitMedia";
import type { TapWrapper } from "@/media/tapWrapper";
import { VideoAttachment } from "@/media/video/VideoAttachment";
import { Lightbox } from "@/media/viewer/Lightbox";
import { isJumboEmoji } from "./isJumboEmoji";
import { botGreeting, messageText } from "@/messages/messageText";
import type { Message } from "@/messages/records";
import type { RunPosition } from "@/messages/viewRecords";
import { LinkPreviewCard } from "@/richText/previews/LinkPreviewCard";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { bubbleCorners, segmentCorners } from "./bubbleCorners";
import { FileRow } from "./FileRow";
import { Linked } from "./Linked";
import { ReplyQuote } from "./ReplyQuote";
import { TapArea } from "./TapArea";

interface BubbleBodyProps {
  message: Message;
  pos: RunPosition;
  media: MediaSplit;
  /** The link that gets a card, when there is something to show on it. */
  cardLink: string | null;
  /** What a screen reader is told at the text. */
  spoken: TextProps;
  /** A single tap on the text. */
  onTap: () => void;
  /** Waits for the second tap of a double tap. */
  tap: TapWrapper;
  /**
   * Given the id of the quoted message, not of the one that holds the quote.
   */
  onQuote: (messageId: number) => void;
  onOpenPath: (path: string) => void;
}

/** What a message consists of, stacked into one bubble: quote, files, text, link, pictures, films. */
export function BubbleBody(props: BubbleBodyProps) {
  const { message, pos, media, cardLink, onTap, tap, onOpenPath } = props;
  const theme = useTheme();
  // An index into media.grid. The first picture is 0, so the lightbox has to be tested against
  // null and not for truth.
  const [viewed, setViewed] = useState<number | null>(null);
  const text = messageText(message);
  const { isMine, attachments, replyTo } = message;

  // An answer or an attachment needs the bubble around it, so emoji beside either are drawn at the
  // size of ordinary text.
  if (!replyTo && attachments.length === 0 && isJumboEmoji(text)) {
    return (
      <TapArea onTap={tap(onTap)}>
        <Text {...props.spoken} style={styles.jumbo}>
          {text}
        </Text>
      </TapArea>
    );
  }

  // Whatever is neither in the grid nor among the videos. The comparison is by reference, so media
  // must hold the same objects as message.attachments: a copied picture would appear a second
  // time, as a file.
  const files = attachments.filter((file) => !media.grid.includes(file) && !media.videos.includes(file));
  // Has to follow the order of the elements below, since the first and last entries decide the
  // corners. Quote, files and words share the one entry "text". A message with words, a card and
  // the videos 7 and 9 gives text, link, 7, 9: the text is first, video 9 is last, and the card
  // and video 7 are neither.
  const parts = [
    ...(replyTo || files.length > 0 || text !== "" ? ["text"] : []),
    ...(cardLink ? ["link"] : []),
    ...(media.grid.length > 0 ? ["pictures"] : []),
    ...media.videos.map(({ id }) => String(id)),
  ];
  const corners = bubbleCorners(isMine, pos);
  // A part that stands alone is both first and last.
  const cornersOf = (part: string) => segmentCorners(corners, part === parts[0], part === parts.at(-1));
  return (
    <>
      {parts.includes("text") && (
        <TapArea
          onTap={tap(onTap)}
          style={[
            styles.text,
            cornersOf("text"),
            { backgroundColor: isMine ? theme.mineBubble : theme.theirBubble },
          ]}
        >
          {replyTo && (
            <ReplyQuote message={message} quote={replyTo} onPress={() => props.onQuote(replyTo.id)} />
          )}
          {files.map((file) => (
            <FileRow key={file.id} file={file} mine={isMine} />
          ))}
          {text !== "" && (
            <BodyText message={message} text={text} spoken={props.spoken} onOpenPath={onOpenPath} />
          )}
        </TapArea>
      )}
      {cardLink && (
        <LinkPreviewCard
          url={cardLink}
          onOpenPath={onOpenPath}
          style={[cornersOf("link"), { backgroundColor: theme.bg }]}
        />
      )}
      {media.grid.length > 0 && (
        <View style={[styles.pictures, cornersOf("pictures")]}>
          <ImageGrid images={media.grid} bubble onOpen={setViewed} tap={tap} />
        </View>
      )}
      {media.videos.map((video) => (
        <VideoAttachment
          key={video.id}
          a={video}
          mine={isMine}
          style={cornersOf(String(video.id))}
          tap={tap}
        />
      ))}
      {viewed !== null && <Lightbox images={media.grid} index={viewed} onClose={() => setViewed(null)} />}
    </>
  );
}

type BodyTextProps = Pick<BubbleBodyProps, "message" | "spoken" | "onOpenPath"> & { text: string };

/**
 * Draws the words of a message, with the greeting of a bot set apart at the front.
 */
function BodyText({ message: { isMine, bodyHtml }, text, spoken, onOpenPath }: BodyTextProps) {
  const theme = useTheme();
  const color = isMine ? theme.mineText : theme.theirText;
  const greeting = botGreeting(bodyHtml);
  // The greeting comes from the HTML and the text from messageText, so they may differ. Only an
  // exact beginning is cut off; otherwise the whole text is drawn plain and no word is lost or
  // doubled. With "Kære Kavro-bot" as greeting, "Kære Kavro-bot, hvad så?" becomes that lead and
  // the rest ", hvad så?".
  const isGreeted = greeting !== null && text.startsWith(greeting);
  return (
    <Linked
      text={isGreeted ? text.slice(greeting.length) : text}
      lead={
        isGreeted
          ? {
              text: greeting,
              style: { fontWeight: "600", color: isMine ? theme.mineBotAddress : theme.botAddress },
            }
          : undefined
      }
      style={[styles.words, { color }]}
      linkColor={color}
      spoken={spoken}
      onOpenPath={onOpenPath}
    />
  );
}

const styles = StyleSheet.create({
  jumbo: { fontSize: 44, lineHeight: 52 },
  text: { paddingHorizontal: 12, paddingVertical: 8 },
  words: { fontSize: 16, lineHeight: 21, fontWeight: "400" },
  pictures: { minWidth: 220, overflow: "hidden" },
});
