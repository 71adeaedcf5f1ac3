/*
 * Checks the spoken line that previewOf builds in Danish; each case is titled by the very text it
 * expects, followed by what differs from a plain conversation and message.
 */
import type { Conversation, LastMessage } from "../records";
import { previewOf } from "./preview";

const amina = { id: 2, name: "Amina Said", avatar: { small: "", medium: "", large: "" }, isBot: false };

test.each<[string, Partial<Conversation>, Partial<LastMessage> | null]>([
  ["Vi ses", {}, {}],
  ["Amina: Vi ses", { isGroup: true }, {}],
  ["Du: Vi ses", { isGroup: true }, { isMine: true }],
  ["Vi ses", { isGroup: true }, { author: null }],
  [
    'Amina Said ændrede samtalens navn til "Haven"',
    { isGroup: true, name: "Haven" },
    { actionCode: "renamed_conversation" },
  ],
  ["Amina Said fjernede samtalens navn", { isGroup: true }, { actionCode: "renamed_conversation" }],
  ["Amina: Billede", { isGroup: true }, { attachmentKind: "image", excerpt: "" }],
  ["Du: Fil: Vi ses", {}, { isMine: true, attachmentKind: "hologram" as "file" }],
  ["Vil gerne skrive med dig · Vi ses", { isRequest: true }, {}],
  ["Vil gerne skrive med dig · ", { isRequest: true }, null],
  ["Ingen beskeder", {}, null],
])("%s", (spoken, conversation, message) => {
  // An empty object keeps all these defaults, while null passes straight through and stands for a
  // conversation without messages.
  const lastMessage = message && {
    id: 1,
    excerpt: "Vi ses",
    createdAt: "2026-03-02T08:00:00Z",
    author: amina,
    isMine: false,
    attachmentKind: null,
    actionCode: null,
    ...message,
  };
  // The cast is needed because only the fields that the preview reads are filled in.
  const row = { isGroup: false, isRequest: false, name: null, lastMessage, ...conversation } as Conversation;
  expect(previewOf(row, "da").spoken).toBe(spoken);
});
