/*
 * Shows the parts of the inbox and of a conversation in chosen states, with handlers that do
 * nothing. Message bubbles and pending bubbles come from fixed records in the module, while the
 * inbox rows and the request banner are variations of the first conversation that useConversations
 * returns. Until that conversation is there, those samples are left out and the recipient field
 * has nobody picked. Each sample stands under a caption drawn by Sample.
 */
import type { ReactNode } from "react";
import { ScrollView, View } from "react-native";
import { useSharedValue } from "react-native-reanimated";
import { newDraft } from "@/compose/attachments/draftAttachment";
import type { BarFrame } from "@/emoji/reactions/barPlacement";
import { type BubbleHandlers, MessageBubble } from "@/messages/conversation/bubble/MessageBubble";
import { PendingBubble } from "@/messages/conversation/PendingBubble";
import { RequestBanner } from "@/messages/conversation/RequestBanner";
import { ConversationRow } from "@/messages/inbox/ConversationRow";
import { RequestsRow } from "@/messages/inbox/RequestsRow";
import { useConversations } from "@/messages/queries";
import { RecipientField } from "@/messages/recipients/RecipientField";
import type { Conversation, Message } from "@/messages/records";
import { testMessage } from "@/messages/testing/testMessages";
import type { PendingMessage } from "@/messages/viewRecords";
import { FloatingHost } from "@/ui/floating/FloatingHost";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { DemoApi } from "../DemoApi";
import { Routes } from "../Routes";

export const title = "Messages";
export const fillsScreen = true;

/**
 * Stands in for the callbacks in the samples. It takes no arguments, which TypeScript accepts
 * wherever a handler with arguments is wanted.
 */
const nothing = () => {};

/** What the inbox and a conversation are made of, in the states that are rare in the sample community. */
export function Page() {
  // DemoApi is outside Routes because Samples calls useConversations itself. A provider that
  // Samples rendered in its own output could not reach a hook called in its body.
  return (
    <DemoApi>
      <Routes screens={{ index: Samples }} />
    </DemoApi>
  );
}

function Samples() {
  const theme = useTheme();
  // The rows are undefined until they are loaded, and the list may be empty. In both cases first
  // is undefined, which is why its uses below are guarded.
  const [first] = useConversations(false).rows ?? [];
  return (
    <FloatingHost>
      <ScrollView
        style={{ backgroundColor: theme.bg }}
        contentContainerStyle={{ paddingVertical: 16, gap: 20 }}
      >
        <Sample title="Bubbles">
          <Bubbles />
        </Sample>
        <Sample title="On their way">
          <PendingBubble
            pending={pending({ replyTo: testMessage(1) })}
            onRetry={nothing}
            onDiscard={nothing}
          />
          <PendingBubble
            pending={pending({ failed: true, files: ["a.pdf", "b.pdf"].map(file) })}
            onRetry={nothing}
            onDiscard={nothing}
          />
        </Sample>
        <Sample title="Inbox">
          <RequestsRow count={3} onPress={nothing} />
          {first &&
            rows(first).map((row) => <ConversationRow key={row.id} conversation={row} onPress={nothing} />)}
        </Sample>
        {first && (
          <Sample title="A stranger">
            <RequestBanner
              conversation={{ ...first, senderContext: STRANGER }}
              bottomInset={0}
              onAccept={nothing}
              onDecline={nothing}
              onOpenPath={nothing}
            />
          </Sample>
        )}
        <Sample title="Recipients">
          <RecipientField
            picked={first?.participants.map(({ user }) => user) ?? []}
            selfId={1}
            onUnpick={nothing}
            query=""
            onQuery={nothing}
            onAdd={nothing}
          />
        </Sample>
      </ScrollView>
    </FloatingHost>
  );
}

/**
 * Laid over the first conversation as its senderContext, so the banner shows these details
 * whatever that conversation holds.
 */
const STRANGER = {
  mitIdVerified: true,
  memberSince: "2024-02-05T12:00:00Z",
  event: { id: 1, title: "Plantedag i Fælleshaven", relation: "attendee" },
};

/**
 * Passed straight to map, which also hands over an index and the array; with a single parameter
 * those are ignored. The name doubles as the uri, so there is no file behind the draft.
 */
function file(name: string) {
  const kind = { isImage: false, isVideo: false, duration: null };
  return newDraft({ uri: name, name, type: "application/pdf" }, kind);
}

function pending(fields: Partial<PendingMessage>): PendingMessage {
  // The overrides are spread last and win over the defaults. They also make up tempId, so two
  // samples with different fields get different ids, and two with equal fields would share one.
  // createdAt is fixed, but firstSentAt is taken at the moment of the call, so the message counts
  // as newly sent however late the page is opened.
  return {
    tempId: JSON.stringify(fields),
    body: "Jeg tager kagen med",
    replyTo: null,
    files: [],
    createdAt: "2026-03-02T08:00:00Z",
    failed: false,
    firstSentAt: new Date().toISOString(),
    after: 0,
    ...fields,
  };
}

/**
 * Makes four inbox rows out of one conversation: one with three unread, a muted one with one
 * unread, a read group whose last message is a picture, and a read one without a last message. The
 * new ids 1 to 4 are needed because the list uses them as React keys.
 */
function rows(conversation: Conversation): Conversation[] {
  const lastMessage = conversation.lastMessage;
  const read = { unreadCount: 0, hasUnseenActivity: false };
  // Later properties win, so the overrides must follow the spread conversation. In the third row,
  // lastMessage && keeps a missing message missing instead of building one that has just an
  // attachment kind.
  return [
    { ...conversation, id: 1, unreadCount: 3 },
    { ...conversation, id: 2, unreadCount: 1, muted: true },
    {
      ...conversation,
      ...read,
      id: 3,
      isGroup: true,
      lastMessage: lastMessage && { ...lastMessage, attachmentKind: "image", excerpt: "" },
    },
    { ...conversation, ...read, id: 4, lastMessage: null },
  ];
}

/**
 * Must stand above MESSAGES, which reads it while the module loads.
 */
const QUOTE = {
  id: 1,
  author: testMessage(1).author,
  importedAuthorName: null,
  excerpt: "Hvem tager kage med?",
};

/**
 * Partial messages that testMessage fills out. showName is not part of a message but a prop of the
 * bubble, and Bubbles separates it before the rest is passed on.
 */
const MESSAGES: (Partial<Message> & { showName?: boolean })[] = [
  { bodyMarkdown: "Hej! Se https://kavro.example/hjaelp, hvis du er i tvivl.", showName: true },
  { bodyMarkdown: "Fra den gamle tjeneste", author: null, importedAuthorName: "Bo Berg", showName: true },
  { bodyMarkdown: "Det gør jeg gerne", replyTo: QUOTE },
  { bodyMarkdown: "🌻🌻" },
  { bodyMarkdown: "Det gør jeg", isMine: true, replyTo: QUOTE },
  {
    bodyMarkdown: "En længere besked, der fylder flere linjer i sin boble",
    isMine: true,
    editedAt: "2026-03-02T08:00:00Z",
  },
  {
    bodyMarkdown: "Tak for sidst",
    reactions: [
      { emoji: "❤️", count: 3, mine: true, url: null },
      { emoji: "👍", count: 1, mine: false, url: null },
    ],
  },
];

function Bubbles() {
  // One frame is shared by the bubbles and starts as null. The hook is called here and not in the
  // map below, since hooks can't be called in a loop.
  const barFrame = useSharedValue<BarFrame | null>(null);
  const on: BubbleHandlers = {
    onReply: nothing,
    onToggleHeart: nothing,
    onMenu: nothing,
    onBarHover: nothing,
    onBarRelease: nothing,
    onReactions: nothing,
    onQuote: nothing,
    onOpenPath: nothing,
  };
  // Numbering starts at 1, so the first sample is testMessage(1, ...), the same number that QUOTE
  // takes its author from. The list is fixed and keeps its order, so the index serves as key.
  return MESSAGES.map(({ showName = false, ...fields }, index) => (
    <MessageBubble
      // oxlint-disable-next-line react/no-array-index-key
      key={index}
      message={testMessage(index + 1, fields)}
      pos="single"
      showName={showName}
      showAvatar
      highlighted={false}
      barFrame={barFrame}
      on={on}
    />
  ));
}

/**
 * The prop is renamed to name because the module already exports a title.
 */
function Sample({ title: name, children }: { title: string; children: ReactNode }) {
  const theme = useTheme();
  return (
    <View style={{ gap: 8 }}>
      <Text style={{ paddingHorizontal: 16, color: theme.muted, fontWeight: "600" }}>{name}</Text>
      {children}
    </View>
  );
}
