/*
 * Builds the three fullest sample texts: a post with a short thread, a long formatted guide, and a
 * post with many comments. Each function first builds its post and then hangs comments on the
 * returned record; a reply also needs the id of its parent, so the parent has to be built before
 * it. Ages are in minutes before the demo's present, and both threads run from the oldest comment
 * to the newest. The first and last functions return their post, so that links and previews can be
 * made for it afterwards.
 */
import type { Post } from "@/posts/records";
import { emojiPicture } from "../emojis";
import { GARDEN, WORKSHOP } from "../groups";
import { NO_COMMENT_ACTIONS } from "../makePost";
import { ARTICLE_URL, VIDEO_B_URL } from "../outsideLinks";
import { link, mention, paragraph, runs, styled } from "../richText";
import { minutesBefore } from "../times";
import type { SampleTools } from "./sampleTools";

/** A post as most are, with its thread. */
export function thanksForApples({
  world,
  henrik,
  amina,
  jonas,
  oliver,
  comment,
  post,
  reactions,
}: SampleTools): Post {
  // The unread count is written by hand and has to agree with the ages below. The viewer last
  // looked 120 minutes ago; the comment of 200 minutes is older than that, while those of 90, 30
  // and 10 are newer, which makes 3. Because the count is above zero, unreadPosts can count this
  // post even though the viewer has seen it. Change an age or add a comment, and the number needs
  // another look.
  const apples = post(
    GARDEN,
    henrik,
    240,
    [
      paragraph(
        "Tak for hjælpen med æblerne i går! Og en særlig tak til ",
        mention(3),
        ", som havde bagt til os alle. Der står stadig to kasser i skuret. Tag, hvad I kan spise.",
      ),
    ],
    {
      reactions: reactions(
        { emoji: "👍", count: 6 },
        { emoji: "❤️", count: 3, mine: true },
        { emoji: "tomat", count: 2 },
      ),
      viewerLastSeenAt: minutesBefore(world, 120),
      unreadCommentCount: 3,
    },
  );
  comment(apples, jonas, 200, ["Min kasse er blevet til æblegrød. Kom forbi med en skål!"], {
    reactions: reactions({ emoji: "❤️", count: 2 }),
  });
  comment(apples, amina, 90, ["Det var så hyggeligt! Men hvem kørte egentlig af sted med en hel kasse?"]);
  // The record is kept because the reply below takes its id as parentId.
  const appleStory = comment(apples, oliver, 30, [
    "Vi hentede også en pose på vejen hjem fra børnehaven, og nu dufter hele opgangen af kanel. De små røde fra træet ved muren er klart de bedste til kage, for de bliver ikke til mos i ovnen. De store grønne er lidt sure, men de er gode i en salat med valnødder og selleri. Hvis nogen har lyst, laver vi most på søndag. Vi har lånt en presse af min svoger, og den kan tage ti kilo ad gangen. Tag tomme flasker med, og tag gerne børnene med. De elsker at dreje på håndtaget, og vi andre sparer kræfterne.",
  ]);
  comment(apples, henrik, 10, ["Most på søndag! Jeg tager flasker og krus med."], {
    parentId: appleStory.id,
  });
  // addPreviews copies the id, excerpt, author and time from this record.
  return apples;
}

/** Every kind of block and of run that a text can have. */
export function winterGuide({ world, kirstine, post, reactions, test }: SampleTools): void {
  // A list item is an array of blocks, not of runs, which is how the second step can hold a
  // paragraph and then a list of its own. A paragraph takes plain strings and run objects side by
  // side. In the code block the line break and the two leading spaces are part of the text. The
  // edit is 240 minutes old and the post 300, so it comes an hour after the writing. The emoji run
  // carries both its picture and its shortcode, while the reactions name theirs by the emoji
  // itself.
  test(
    post(
      WORKSHOP,
      kirstine,
      300,
      [
        { type: "heading", level: 2, content: runs(["Klar til vinter på en time"]) },
        paragraph(
          "Vi mødes ",
          styled("strike", "onsdag"),
          " ",
          styled("strong", "torsdag klokken 17"),
          ", og alle er velkomne, ",
          styled("em", "også"),
          " hvis du aldrig har haft en skruenøgle i hånden.",
        ),
        {
          type: "list",
          ordered: true,
          items: [
            [paragraph("Vask kæden, tør den af, og giv den olie.")],
            [
              paragraph("Tjek det, der holder dig på vejen:"),
              {
                type: "list",
                ordered: false,
                items: [
                  [paragraph("Dækkene skal have ", { type: "code", text: "4,5 bar" }, ".")],
                  [paragraph("Bremseklodserne skal være mindst tre millimeter tykke.")],
                ],
              },
            ],
            [paragraph("Skift batterier i lygterne, før de går ud.")],
          ],
        },
        { type: "blockquote", blocks: [paragraph("En tør kæde er en sur kæde, sagde min far altid.")] },
        {
          type: "code",
          lang: null,
          text: "17.00  åbent værksted\n  19.00  suppe til alle",
        },
        { type: "rule" },
        paragraph(
          "Læs mere på ",
          link(`${world.origin}/grupper/${WORKSHOP.slug}`, "værkstedets side"),
          ", eller spørg ",
          mention(5),
          ".",
          { type: "break" },
          "Vi ses! ",
          { type: "emoji", url: emojiPicture(world, "tomat"), shortcode: "tomat" },
        ),
        paragraph(
          "Vinteren er hård ved en cykel. Saltet fra vejene sætter sig i kæden, kablerne fryser fast, og lygterne går altid ud på årets mørkeste aften. Derfor bruger vi hele november på vintereftersyn. Vi har sæbe, olie, klude og de fleste reservedele, og der er altid en, der har prøvet det før. Du behøver ikke at kunne noget i forvejen, og du behøver heller ikke at komme til tiden. Tag en kop kaffe, find en ledig plads, og kør hjem på en cykel, der ikke siger noget, når du træder i pedalerne.",
        ),
        { type: "futureBlock", content: runs(["PS: Børnecykler kommer forrest i køen."]) },
      ],
      {
        title: "Sådan får du cyklen gennem vinteren",
        editedAt: minutesBefore(world, 240),
        reactions: reactions(
          { emoji: "👍", count: 12 },
          { emoji: "😮", count: 1 },
          { emoji: "⚫", count: 1 },
        ),
      },
    ),
  );
}

/** A link to the news, and a long thread with replies, an anonymous, a hidden and a removed comment. */
export function cyclePathThread({
  world,
  maja,
  henrik,
  amina,
  jonas,
  kirstine,
  oliver,
  comment,
  image,
  post,
  reactions,
}: SampleTools): Post {
  // The viewer looked 30 minutes ago, and the newest comment below is 40 minutes old, so nothing
  // in this thread is new to the viewer. A comment younger than 30 minutes would call for an
  // unread count, as in thanksForApples.
  const cyclePath = post(
    GARDEN,
    oliver,
    480,
    [paragraph("Så sker det: Der kommer cykelsti lige forbi haven! Læs mere her: ", link(ARTICLE_URL))],
    {
      attachments: [image("have-1", 1200, 1500)],
      reactions: reactions({ emoji: "😂", count: 2 }, { emoji: "👍", count: 1 }),
      viewerLastSeenAt: minutesBefore(world, 30),
    },
  );
  // Null stands in the author's place, so the record holds no name that could be shown by mistake.
  comment(cyclePath, null, 420, ["Jeg er lidt bekymret for træerne langs muren. Får de lov til at blive?"], {
    isAnonymous: true,
  });
  // Three replies follow with this comment's id as their parentId. They are built straight after
  // it, at 330, 312 and 306 minutes, before the next top-level comment at 300, so the order of
  // building agrees with both the age and the place in the thread.
  const corner = comment(cyclePath, kirstine, 360, ["Sådan ser hjørnet ud i dag. Der er ikke meget plads."], {
    attachments: [image("hjoerne")],
    reactions: reactions({ emoji: "😮", count: 3 }),
  });
  comment(cyclePath, jonas, 330, ["Puha, der cykler jeg forbi hver morgen med begge børn."], {
    parentId: corner.id,
  });
  comment(cyclePath, henrik, 312, ["Hvem skal flytte de parkerede biler imens?"], { parentId: corner.id });
  comment(cyclePath, kirstine, 306, ["Det gør kommunen. De sætter skilte op ugen før."], {
    parentId: corner.id,
  });
  // Starts from no rights and switches four on. The comment is already hidden, so unhide is among
  // them and hide isn't.
  comment(cyclePath, amina, 300, ["Jeg sælger håndlavede lys! Køb to, og få det tredje gratis. Kun i dag!"], {
    isHidden: true,
    can: { ...NO_COMMENT_ACTIONS, delete: true, unhide: true, react: true, reply: true },
  });
  // A removed comment is still a record with an age, so it keeps its place between its neighbours.
  // It has no author, no text and no actions, which leaves the state as the thing to show.
  comment(cyclePath, null, 240, [], {
    state: "removed",
    can: NO_COMMENT_ACTIONS,
  });
  // Written 180 minutes ago and edited 120 minutes ago; an edit has to be the younger of the two.
  comment(
    cyclePath,
    maja,
    180,
    ["Godt fundet, ", mention(6), "! Skal vi invitere dem på kaffe, når de går i gang?"],
    {
      editedAt: minutesBefore(world, 120),
    },
  );
  comment(cyclePath, jonas, 120, ["Jeg tager kage med."]);
  comment(cyclePath, henrik, 60, ["Så tager jeg termokanden."]);
  // The same URL as in the post itself, so one entry in store.previews serves both links.
  comment(cyclePath, kirstine, 45, [
    "Høringen slutter på fredag. Alt står nederst i artiklen: ",
    link(ARTICLE_URL),
  ]);
  comment(cyclePath, jonas, 40, ["Og til ventetiden, en film om en drage: ", link(VIDEO_B_URL)]);
  return cyclePath;
}
