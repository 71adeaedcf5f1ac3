/*
 * Fills the demo with sample posts that together cover the kinds of content a post can show:
 * pictures in different numbers, films, links, files and polls. Each function is handed its tools
 * and returns nothing; the posts exist through the calls to `post`. The tests name posts and
 * attachments by number and check the feed's order, so inserting or moving a call here can break
 * them.
 */
import { GARDEN, WORKSHOP } from "../groups";
import { ARTICLE_URL, VIDEO_A_URL, VIDEO_B_URL } from "../outsideLinks";
import { link, paragraph } from "../richText";
import { samplePoll } from "./polls";
import type { SampleTools } from "./sampleTools";

/** What the viewer hasn't read yet: with it, each of their groups has two unread posts. */
const UNREAD = { viewerLastSeenAt: null };

/** Pictures in every number, and films. */
export function picturesAndFilms({
  henrik,
  amina,
  jonas,
  kirstine,
  comment,
  image,
  post,
  reactions,
  video,
  test,
}: SampleTools): void {
  // The second picture is upright, so the pair mixes two shapes. This is also one of the garden's
  // two unread posts.
  post(GARDEN, jonas, 600, [paragraph("Før og efter. Tre timer, fire skovle og en meget øm ryg.")], {
    ...UNREAD,
    attachments: [image("to-a"), image("to-b", 900, 1200)],
  });
  post(
    GARDEN,
    amina,
    720,
    [paragraph("Dagens høst! Squashen gemte sig, til den var lige så lang som min arm.")],
    {
      attachments: [image("tre-a", 900, 1400), image("tre-b"), image("tre-c")],
    },
  );
  post(
    WORKSHOP,
    kirstine,
    840,
    [paragraph("Fire cykler er klar til nye ejere. Kom forbi på torsdag, så finder vi en, der passer dig.")],
    { ...UNREAD, attachments: [image("fire-a"), image("fire-b"), image("fire-c"), image("fire-d")] },
  );
  // The letters give the picture names `seks-a` to `seks-f`, six in all.
  post(
    GARDEN,
    henrik,
    960,
    [paragraph("Endelig kom billederne fra høstfesten. Tak til alle, der bagte, sang og tog opvasken!")],
    {
      attachments: ["a", "b", "c", "d", "e", "f"].map((letter) => image(`seks-${letter}`)),
      reactions: reactions({ emoji: "❤️", count: 9 }),
    },
  );
  post(GARDEN, amina, 1080, [paragraph("Lyden af regn på drivhusets tag. Slå lyden til, og træk vejret.")], {
    attachments: [video("ready")],
  });
  // The post is kept because the comment below needs it. A film stands between two pictures, which
  // tries a mixed set in a fixed order.
  const planting = test(
    post(GARDEN, jonas, 1140, [paragraph("Fra hul til æbletræ på en eftermiddag.")], {
      attachments: [image("tre-a", 900, 1400), video("ready"), image("tre-b")],
    }),
  );
  comment(planting, henrik, 1080, ["Jeg fandt også et par stykker på min telefon."], {
    attachments: [image("seks-a"), video("ready"), image("seks-b", 900, 1200), video("ready")],
  });
}

/** Several links in one text, a text that is a picture, a recording and a document. */
export function linksAndFiles({ world, henrik, jonas, oliver, attachment, post }: SampleTools): void {
  // Three links over two paragraphs, one of them in the middle of a sentence, so that text both
  // before and after a link is covered.
  const films = [
    paragraph("Filmaften i værkstedet på fredag! Vi begynder med kaninen: ", link(VIDEO_A_URL)),
    paragraph(
      "Bagefter tager vi dragen: ",
      link(VIDEO_B_URL),
      ". Og i pausen taler vi om de nye cykelstier: ",
      link(ARTICLE_URL),
    ),
  ];
  // With the post about the four bicycles, this makes the workshop's two unread posts, a number
  // the tests check.
  post(WORKSHOP, oliver, 1200, films, UNREAD);
  // The body has no words at all, only a picture and a rule, so whatever reads text from a post
  // must cope with finding none.
  post(GARDEN, henrik, 1260, [
    {
      type: "image",
      src: world.picture("blok-billede", 1200, 800),
      alt: "Haven set fra lågen, med drivhuset i midten",
    },
    { type: "rule" },
  ]);
  post(
    GARDEN,
    jonas,
    1320,
    [paragraph("Her er referatet fra mødet og optagelsen til jer, der ikke kunne komme.")],
    {
      attachments: [
        attachment("audio", {
          url: world.files.audio,
          filename: "moede-oktober.mp3",
          contentType: "audio/mpeg",
          filesize: 3_400_000,
        }),
        attachment("file", {
          url: world.files.document,
          filename: "Referat oktober.pdf",
          contentType: "application/pdf",
          filesize: 13_264,
        }),
      ],
    },
  );
}

/** A poll with one answer, and one with several. */
export function polls({ world, henrik, kirstine, post }: SampleTools): void {
  // Takes the sample poll as it is: one answer, visible voters and no vote from the viewer yet.
  post(GARDEN, henrik, 1440, [paragraph("Vi skal have de nye frugtbuske i jorden. Hvornår kan I?")], {
    polls: [samplePoll(world, 801)],
  });
  // The counts add up to 8 for 5 voters, which fits as each may choose two. The 3 for `bremser`
  // already include the viewer, because taking the vote back subtracts one. The voters are hidden,
  // so their lists are empty while the counts remain.
  post(WORKSHOP, kirstine, 1560, [paragraph("Hvad skal det næste kursus handle om?")], {
    polls: [
      samplePoll(world, 802, {
        name: "Hvad vil du gerne lære? Vælg op til to.",
        type: "multiple",
        max: 2,
        votersVisible: false,
        options: [
          { digest: "bremser", html: "Bremser", voteCount: 3, voters: [] },
          { digest: "gear", html: "Gear", voteCount: 4, voters: [] },
          { digest: "lys", html: "Lygter og el", voteCount: 1, voters: [] },
        ],
        myVotes: ["bremser"],
        voterCount: 5,
      }),
    ],
  });
}
