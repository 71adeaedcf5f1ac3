/*
 * Builds the less common posts: unpublished, hidden, anonymous, specially marked, shared, under an
 * event, or written through an outside app. The functions share one SampleTools object and work
 * mostly by side effect: post and comment build the records, test keeps a post out of the lists
 * while world.storeShots is on, and inEvent keeps it out of them altogether. anonymousPosts
 * returns its first post because sharedPosts and addPreviews need it later, so it has to run
 * before them. The number after an author is an age in minutes.
 */
import type { Post } from "@/posts/records";
import { GARDEN, NEIGHBOURS, WORKSHOP } from "../groups";
import { MAY } from "../makePost";
import { ARTICLE_URL, LENDING_APP, LENDING_PAGE } from "../outsideLinks";
import { fullName, gardenBot, makePerson, PEOPLE } from "../people";
import { link, mention, paragraph, runs, styled } from "../richText";
import { dayAndMonth, minutesBefore } from "../times";
import type { SampleTools } from "./sampleTools";

/**
 * In minutes, like the other ages given to post: 180 × 24 × 60 = 259,200.
 */
const HALF_A_YEAR = 180 * 24 * 60;

/** Posts that not everybody sees: two whose videos aren't ready, and a hidden one. */
export function unseenPosts({ maja, kirstine, post, video, test }: SampleTools): void {
  // With publishedAt null the post exists but isn't out yet. This one has a text beside its video;
  // the next has null for its blocks, so the failed video is all it carries.
  test(
    post(GARDEN, maja, 5, [paragraph("Se, hvem der er flyttet ind under kompostbunken!")], {
      publishedAt: null,
      attachments: [video("processing")],
    }),
  );
  test(post(WORKSHOP, maja, 1800, null, { publishedAt: null, attachments: [video("failed")] }));
  // The spread comes first, so the two keys after it win: an admin's rights, but with unhide
  // offered in place of hide, since the post is already hidden.
  test(
    post(
      GARDEN,
      kirstine,
      1920,
      [paragraph("Sælger min næsten nye plæneklipper. 800 kr., kan hentes i aften.")],
      {
        isHidden: true,
        can: { ...MAY.admin, hide: false, unhide: true },
      },
    ),
  );
}

/** Anonymous posts: by somebody whom nobody may know, by the viewer, and by somebody whom the viewer may know. */
export function anonymousPosts({ maja, jonas, post }: SampleTools): Post {
  // The author is null here, so the record itself can't tell who wrote it. The two posts after it
  // do keep an author next to isAnonymous, and code that shows them has to test the flag, as
  // addPreviews and postHits do.
  const anonymous = post(
    GARDEN,
    null,
    2040,
    [paragraph("Kan man være med på arbejdsdagene, selv om man har dårlige knæ?")],
    { isAnonymous: true },
  );
  post(
    WORKSHOP,
    maja,
    2160,
    [
      paragraph(
        "Jeg tilstår: Det var mig, der lånte den lille pumpe i foråret. Den hænger på sin krog igen.",
      ),
    ],
    { isAnonymous: true },
  );
  post(GARDEN, jonas, 2280, [paragraph("Må man plukke af de andres bær, hvis de er ved at falde af?")], {
    isAnonymous: true,
  });
  return anonymous;
}

/**
 * Posts that speak for another group, announce an event, are pinned, public or without blocks, or had their preview
 * dismissed.
 */
export function postsWithMarks({ world, event, maja, amina, jonas, oliver, post, test }: SampleTools): void {
  // The author and the affiliation are separate fields: the bot writes in GARDEN, while the post
  // speaks for NEIGHBOURS.
  test(
    post(
      GARDEN,
      gardenBot(world),
      2400,
      [paragraph("I nat bliver det helt ned til 2 grader. Dæk salaten til, og luk drivhuset.")],
      // Lists show the event in place of the text.
      { authorAffiliation: NEIGHBOURS, event },
    ),
  );
  test(
    post(
      GARDEN,
      oliver,
      2520,
      [paragraph("Alle grupper kan nu søge om penge til regnvandstønder. Fristen er sidste dag i måneden.")],
      { broadcast: { id: 1, parent: NEIGHBOURS }, authorAffiliation: NEIGHBOURS },
    ),
  );
  // It is built before younger posts, so the order in the store isn't the order of age;
  // latestPosts sorts for that reason. It doesn't go through test, so it stays in the store
  // screenshots.
  post(
    GARDEN,
    maja,
    HALF_A_YEAR,
    [
      paragraph(
        "Velkommen i Fælleshaven! Her deler vi bede, redskaber og gode råd. Er du ny, så skriv en hilsen, og en af os viser dig rundt.",
      ),
    ],
    { isPinned: true, title: "Velkommen", can: { ...MAY.own, unpin: true } },
  );
  // The dismissed URL is the same constant as the link in the text. The store does hold a preview
  // for that URL, so this field is what marks it as unwanted on this post.
  test(
    post(
      WORKSHOP,
      amina,
      2640,
      [paragraph("Husk høringen om cykelstierne inden fredag: ", link(ARTICLE_URL))],
      {
        dismissedLinkPreviewUrl: ARTICLE_URL,
      },
    ),
  );
  // The right offered is the opposite of the present state: a public post can be made private, and
  // the next one, which isn't marked public, can be made public.
  test(
    post(
      WORKSHOP,
      maja,
      2880,
      [paragraph("Vi holder åbent hus på lørdag klokken 10. Alle er velkomne, også folk uden for gruppen.")],
      { isPublic: true, can: { ...MAY.own, makePrivate: true } },
    ),
  );
  test(
    post(WORKSHOP, maja, 3000, [paragraph("Er der nogen, der har et baghjul til en gammel herrecykel?")], {
      can: { ...MAY.own, makePublic: true },
    }),
  );
  // There are no blocks to derive anything from, so the excerpt and the HTML are both given by
  // hand from one constant. It goes into the paragraph unescaped, which works because it has no
  // characters with a meaning in HTML.
  const keyNote = "Nøglen til værkstedet hænger nu hos købmanden på hjørnet.";
  test(post(WORKSHOP, jonas, 2760, null, { excerpt: keyNote, bodyHtml: `<p>${keyNote}</p>` }));
}

/** The discussion of the sample event. */
export function eventDiscussion({ henrik, kirstine, post, reactions, inEvent }: SampleTools): void {
  // Both posts link to the event's page instead of to a page of their own. inEvent records
  // event.id, so the number in this path has to be that same id.
  const inDiscussion = { permalink: "/begivenheder/501" };
  inEvent(
    post(GARDEN, henrik, 180, [paragraph("Jeg tager kaffe og boller med. Hvem har en ekstra trillebør?")], {
      ...inDiscussion,
      reactions: reactions({ emoji: "👍", count: 2 }),
    }),
  );
  inEvent(post(GARDEN, kirstine, 120, [paragraph("Kan man også komme efter frokost?")], inDiscussion));
}

/** Formatted runs within each other, and links to other posts. */
export function sharedPosts(
  { world, henrik, amina, comment, post, test }: SampleTools,
  cyclePath: Post,
  anonymous: Post,
): void {
  // addPreviews builds its keys for these posts in the same way; change both together.
  const shareUrl = (shared: Post) => world.origin + shared.permalink;
  // Styled runs take further runs as content, so strong text or a mention can stand inside
  // emphasis.
  test(
    post(WORKSHOP, amina, 245, [
      paragraph(
        "Jeg har læst ",
        styled("em", "Cyklen og byen"),
        ", og den er ",
        styled("strong", "rigtig god"),
        ". Begynd med kapitlet ",
        styled("em", "Hvorfor vi ", styled("strong", "alle"), " skal have medvind"),
        ".",
      ),
      { type: "heading", level: 3, content: runs(["Næste bog: ", styled("em", "På to hjul til Skagen")]) },
      paragraph(styled("em", "Lånt af ", mention(2), ", så pas godt på den.")),
    ]),
  );
  // test hands back the post it was given, which lets the comment below attach to it. That comment
  // is 510 minutes old and the post 540, so it comes half an hour later.
  const shared = test(
    post(WORKSHOP, henrik, 540, [
      paragraph("De taler om den nye cykelsti ovre i haven: ", link(shareUrl(cyclePath))),
    ]),
  );
  comment(shared, amina, 510, ["Og så er der det her gode spørgsmål: ", link(shareUrl(anonymous))]);
}

/** The card that an outside app keeps on a post, and what is written through the app. */
export function appCard({ world, henrik, oliver, comment, post, test }: SampleTools): void {
  // The app gets a person record of its own, because a post and a comment below have the app as
  // their author.
  const lendingApp = makePerson(world, 91, LENDING_APP, true);
  // False means that a person wrote through the app and stays the author; true goes with
  // lendingApp as the author.
  const viaApp = (postedAsApp: boolean) => ({ name: LENDING_APP, logoUrl: null, postedAsApp });

  // The date is counted from the start of the demo, 12 × 24 × 3,600,000 ms or twelve days on, so
  // it lies ahead whenever the demo is started. The card's updatedAt uses the same 236 minutes as
  // the post's age, so the card counts as unchanged since the post was written.
  const loan = test(
    post(GARDEN, henrik, 236, [paragraph("Må vi låne festsalen til høstmiddagen?")], {
      viaApp: viaApp(false),
      appCard: {
        externalId: "booking-118",
        app: { name: LENDING_APP, logoUrl: null },
        badge: { text: "Afventer", tone: "warning" },
        title: "Lån af festsalen",
        subtitle: "Høstmiddag for hele gården",
        fields: [
          { label: "Dato", value: dayAndMonth(world.startedAt + 12 * 24 * 3_600_000) },
          { label: "Tid", value: "16.00-23.00" },
          { label: "Antal", value: "40 personer" },
          { label: "Ansvarlig", value: fullName(2) },
        ],
        body: "Vi dækker op fra klokken 16.\nGulvet er vasket, når vi går.",
        actions: [
          { id: "godkend", label: "Godkend", style: "primary", confirm: null },
          { id: "afvis", label: "Afvis", style: "danger", confirm: "Vil du afvise lånet af festsalen?" },
          { id: "spoerg", label: "Spørg", style: "secondary", confirm: null },
        ],
        link: { label: `Åbn i ${LENDING_APP}`, url: LENDING_PAGE },
        updatedAt: minutesBefore(world, 236),
      },
    }),
  );
  test(
    post(GARDEN, lendingApp, 234, [paragraph("Festsalen kan nu også lånes på hverdage.")], {
      viaApp: viaApp(true),
    }),
  );
  comment(loan, oliver, 200, ["Det lyder dejligt. Jeg hjælper gerne med bordene."], {
    viaApp: viaApp(false),
  });
  comment(loan, lendingApp, 190, [`${PEOPLE[2].first} får besked, så snart lånet er behandlet.`], {
    viaApp: viaApp(true),
  });
}
