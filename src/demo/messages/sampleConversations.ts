/*
 * Writes the conversations that a new demo starts with: first the messages of each, dated in
 * minutes before now, then one call for each conversation that opens it with its people and its
 * state. The messages come first because the read mark of conversation 11 is taken from those
 * already written. Ids are given out as messages are written, so the order of the calls matters
 * even between conversations. Pictures, links and videos in many shapes are added unless the demo
 * is made for store shots.
 */
import type { Attachment } from "@/media/records";
import type { Message } from "@/messages/records";
import type { Person } from "@/session/records";
import type { DemoWorld } from "../area";
import { COMMITTEE, GARDEN } from "../groups";
import { ARTICLE_URL } from "../outsideLinks";
import { demoPerson, makePerson } from "../people";
import { minutesBefore } from "../times";
import { pictureAttachment, processingVideo, readyVideo } from "./attachments";
import { type ConversationStore, inReplyTo } from "./ConversationStore";

const RECIPE_URL = "https://denstoregryde.example/linsesuppe-til-24";

/** Fills the store. Message ids follow from the order in which the messages are written. */
export function addSampleConversations(world: DemoWorld, store: ConversationStore): void {
  const maja = demoPerson(world, 1);
  const [henrik, amina, jonas] = [demoPerson(world, 2), demoPerson(world, 3), demoPerson(world, 4)];
  const [kirstine, oliver] = [demoPerson(world, 5), demoPerson(world, 6)];
  const bot = makePerson(world, 7, "Madbot", true);

  // Binds a conversation's id, so that the lines below read as a dialogue. A larger number of
  // minutes is further back in time, so the numbers fall or stay equal down each conversation.
  const inConversation =
    (id: number) =>
    (author: Person, minutes: number, text: string | null, fields?: Partial<Message>): Message =>
      store.write(id, author, minutesBefore(world, minutes), text, fields);

  const withHenrik = inConversation(11);
  withHenrik(henrik, 1560, "Hej Maja! Har du set, at vi er oppe på 24 til fællesspisningen? 😄");
  withHenrik(maja, 1548, "Nej, hvor dejligt! Så må vi hellere finde den store gryde frem");
  withHenrik(maja, 1548, "Jeg laver linsesuppe, hvis du tager dig af brødet", {
    reactions: [{ emoji: "👍", count: 1, mine: false, url: null }],
  });
  withHenrik(henrik, 1541, "Det er en aftale. Surdejen står allerede og bobler");
  // Kept because the last message of this conversation replies to it.
  const herbs = withHenrik(maja, 1536, "Skal jeg også plukke krydderurter i haven?");
  withHenrik(henrik, 1490, "Min datter har tegnet indbydelser til hele opgangen. Hun er ret stolt", {
    reactions: [{ emoji: "❤️", count: 1, mine: true, url: null }],
  });
  withHenrik(henrik, 190, "Jeg var lige forbi haven med en kop kaffe");
  withHenrik(henrik, 189, "Frugtbuskene er kommet, så vi er helt klar til plantedagen 🌱");
  withHenrik(henrik, 187, "Og se lige, hvor meget der er sket bag drivhuset!", {
    attachments: [readyVideo(world, 9001)],
  });
  // Left out for store shots, which moves each later message id down by 11: this conversation then
  // ends at 1010 instead of 1021.
  if (!world.storeShots) addLinksAndAlbums(world, withHenrik, maja, henrik);
  // Sent 12 minutes ago and edited one minute later.
  withHenrik(maja, 12, "Jeg kommer en halv time før, så vi kan nå at dække bord sammen", {
    editedAt: minutesBefore(world, 11),
  });
  withHenrik(henrik, 4, "Ja tak! Persille, og purløg, hvis der er mere tilbage 🌿", inReplyTo(herbs));

  const inCommittee = inConversation(12);
  // An event rather than something said: it has no text, and what happened is in the action
  // fields.
  inCommittee(amina, 300, null, {
    kind: "system",
    actionCode: "renamed_conversation",
    actionText: COMMITTEE.name,
  });
  inCommittee(amina, 292, "Så fik vi også et rigtigt navn 😄 Hvem kan være med på plantedagen?");
  inCommittee(jonas, 284, "Jeg kan! Jeg låner en trailer og henter kompost på vejen", {
    reactions: [{ emoji: "👍", count: 2, mine: false, url: null }],
  });
  inCommittee(amina, 281, "Du er guld værd. Så bager jeg kanelsnegle");
  inCommittee(kirstine, 95, "Jeg har 40 tulipanløg i kælderen, der gerne vil ud i jorden. Kan vi bruge dem?");
  inCommittee(maja, 48, "Ja, meget gerne! Sæt dem langs hegnet, så kan hele gaden se dem til foråret", {
    reactions: [
      { emoji: "👍", count: 3, mine: false, url: null },
      { emoji: "🌱", count: 1, mine: false, url: null },
    ],
  });
  inCommittee(jonas, 30, "Perfekt. Vi ses ved skuret klokken 10");

  const withBot = inConversation(15);
  // The HTML holds the same words as the plain text, with the address to the bot marked. Change
  // both together.
  withBot(maja, 2900, "Hej Madbot! Hvor mange kartofler skal vi bruge til 24 personer?", {
    bodyHtml: toBot("Hej Madbot!", " Hvor mange kartofler skal vi bruge til 24 personer?"),
  });
  withBot(bot, 2899, "Regn med 250 gram til hver. Det bliver 6 kilo i alt.");
  withBot(oliver, 2886, "Jeg tager dem med fra grønthandleren på vej hjem");
  withBot(henrik, 2880, "Madbot, mind os om at skrælle dem i god tid", {
    bodyHtml: toBot("Madbot,", " mind os om at skrælle dem i god tid"),
  });

  inConversation(13)(
    kirstine,
    180,
    "Hej Maja. Jeg så dit opslag om baghjulet og har måske et i kælderen. Må jeg skrive til dig her?",
  );

  const aboutTrailer = inConversation(14);
  // In the state of a video just sent: the message is unpublished and its attachment still
  // processing, however old it is.
  aboutTrailer(maja, 4350, "Sådan kobler du traileren på. Den driller lidt i starten", {
    publishedAt: null,
    attachments: [processingVideo(9002, "trailer.mov")],
  });
  aboutTrailer(jonas, 4330, "Tusind tak for både lån og video! Du får den tilbage fejet og fin");
  aboutTrailer(maja, 4315, "Bare behold den til på søndag. Nøglen hænger i skuret");

  // Taken by position, so it is right with and without the albums. The one unread message is then
  // the last, from henrik.
  const lastButOne = store.messages(11).at(-2);
  // The people listed are the others in the conversation; the viewer isn't named among them.
  store.open(11, [henrik], { unreadCount: 1, lastReadMessageId: lastButOne?.id ?? null });
  store.open(12, [amina, jonas, kirstine], { name: COMMITTEE.name });
  // A request that hasn't been answered: its single message is unread, so there is no read mark.
  // The permissions are written out because they differ from those of an accepted conversation: it
  // can be accepted or declined, but not muted or left.
  store.open(13, [kirstine], {
    state: "pending",
    isRequest: true,
    unreadCount: 1,
    lastReadMessageId: null,
    can: {
      reply: true,
      accept: true,
      decline: true,
      leave: false,
      mute: false,
      markRead: true,
      markUnread: false,
      addParticipants: false,
      rename: false,
      report: true,
    },
  });
  store.open(14, [jonas], { muted: true });
  store.open(15, [henrik, oliver, bot], { name: "Fællesspisning" });
}

/** Links, and pictures in every number and shape. */
function addLinksAndAlbums(
  world: DemoWorld,
  write: (author: Person, minutes: number, text: string, fields: Partial<Message>) => Message,
  maja: Person,
  henrik: Person,
): void {
  // One counter for pictures and videos together, so that each attachment gets its own id. It
  // starts well above 9001 and 9002, which the other samples use, and the 19 attachments below
  // take 9101 to 9119.
  let nextId = 9101;
  const picture = (key: string, width: number, height: number): Attachment =>
    pictureAttachment(world, nextId++, key, width, height);
  const video = () => readyVideo(world, nextId++);
  const landscape = (key: string) => picture(key, 1200, 900);
  const portrait = (key: string) => picture(key, 900, 1200);
  // The address stands in the text as well as in the HTML, so the link can be read in either. With
  // no words before it, the message is nothing but the link.
  const withLink = (author: Person, minutes: number, words: string, url: string) =>
    write(author, minutes, words + url, { bodyHtml: `<p>${words}<a href="${url}">${url}</a></p>` });

  // A link to a post on the demo's own server, while the next one leads outside.
  const thanks = `${world.serverUrl}/grupper/${GARDEN.slug}/opslag/3000`;
  withLink(henrik, 120, "Jeg har skrevet en tak til alle æbleplukkerne: ", thanks);
  withLink(maja, 112, "Fint! Har du læst om cykelstierne? ", ARTICLE_URL);

  // From here on each message tries another layout: one picture that is wide, tall or very tall
  // (600 by 1500), one video, then albums of three, two, four and six. Several share the same
  // minute, so their order rests on the order of writing.
  write(maja, 85, "Sådan ser bedene ud nu", { attachments: [landscape("have-bede")] });
  write(henrik, 85, "", { attachments: [portrait("have-aeblekasse")] });
  write(maja, 85, "", { attachments: [picture("plante-pil", 600, 1500)] });
  write(henrik, 85, "", { attachments: [video()] });
  write(henrik, 84, "", {
    attachments: ["have-boenner", "have-solsikke", "plante-humle"].map((key) => picture(key, 600, 1300)),
  });
  write(maja, 84, "Før og efter oprydningen", {
    attachments: [landscape("have-foer"), portrait("have-efter")],
  });
  // Wide, tall, video and square in one album.
  write(henrik, 84, "", {
    attachments: [
      landscape("spisning-bord"),
      portrait("spisning-gryde"),
      video(),
      picture("spisning-broed", 1200, 1200),
    ],
  });
  // map also passes an index and the array, which landscape ignores because it takes the key
  // alone.
  write(henrik, 84, "Og så lige resten fra sidste fællesspisning", {
    attachments: [
      "spisning-gaard",
      "spisning-suppe",
      "spisning-kage",
      "naboer-gaard",
      "spisning-kaffe",
      "have-aften",
    ].map(landscape),
  });

  withLink(maja, 60, "", RECIPE_URL);
}

/** A message whose first words speak to the bot. */
function toBot(address: string, rest: string): string {
  // Nothing is put between the two parts, so the rest has to begin with its own space.
  return `<p><span class="kavro-bot-address">${address}</span>${rest}</p>`;
}
