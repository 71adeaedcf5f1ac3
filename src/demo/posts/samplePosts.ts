import type { Post } from "@/posts/records";
import type { DemoWorld } from "../area";
import { emojiPicture } from "../emojis";
import { GARDEN, NEIGHBOURS, WORKSHOP } from "../groups";
import { demoPerson, fullName, gardenBot, makePerson, PEOPLE } from "../people";
import { link, mention, paragraph, runs, styled } from "../richText";
import { dayAndMonth, minutesBefore } from "../times";
import type { Builders } from "./build";
import { ARTICLE_URL, LENDING_APP, LENDING_PAGE, VIDEO_A_URL, VIDEO_B_URL } from "./outsideLinks";
import { samplePoll } from "./polls";
import { MAY, NO_COMMENT_ACTIONS } from "./records";
import { addPreviews } from "./samplePreviews";
import type { PostStore } from "./store";

const HALF_A_YEAR = 180 * 24 * 60;

const viaApp = (postedAsApp: boolean) => ({ name: LENDING_APP, logoUrl: null, postedAsApp });

/**
 * Fills the store with the community's posts and comments. Every id follows from the order in which they are
 * built: a new sample text goes last.
 */
export function addSamplePosts(world: DemoWorld, store: PostStore, build: Builders): void {
  const { attachment, comment, image, post, reactions, video } = build;
  const [maja, henrik, amina] = [demoPerson(world, 1), demoPerson(world, 2), demoPerson(world, 3)];
  const [jonas, kirstine, oliver] = [demoPerson(world, 4), demoPerson(world, 5), demoPerson(world, 6)];
  const lendingApp = makePerson(world, 91, LENDING_APP, true);
  const test = (built: Post): Post => {
    store.testPosts.add(built.id);
    return built;
  };
  const inEvent = (built: Post): Post => {
    store.eventPosts.set(built.id, 501);
    return built;
  };
  const shareUrl = (shared: Post) => world.origin + shared.permalink;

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
  const appleStory = comment(apples, oliver, 30, [
    "Vi hentede også en pose på vejen hjem fra børnehaven, og nu dufter hele opgangen af kanel. De små røde fra træet ved muren er klart de bedste til kage, for de bliver ikke til mos i ovnen. De store grønne er lidt sure, men de er gode i en salat med valnødder og selleri. Hvis nogen har lyst, laver vi most på søndag. Vi har lånt en presse af min svoger, og den kan tage ti kilo ad gangen. Tag tomme flasker med, og tag gerne børnene med. De elsker at dreje på håndtaget, og vi andre sparer kræfterne.",
  ]);
  comment(apples, henrik, 10, ["Most på søndag! Jeg tager flasker og krus med."], {
    parentId: appleStory.id,
  });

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
  comment(cyclePath, null, 420, ["Jeg er lidt bekymret for træerne langs muren. Får de lov til at blive?"], {
    isAnonymous: true,
  });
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
  comment(cyclePath, amina, 300, ["Jeg sælger håndlavede lys! Køb to, og få det tredje gratis. Kun i dag!"], {
    isHidden: true,
    can: { ...NO_COMMENT_ACTIONS, delete: true, unhide: true, react: true, reply: true },
  });
  comment(cyclePath, null, 240, [], {
    state: "removed",
    can: NO_COMMENT_ACTIONS,
  });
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
  comment(cyclePath, kirstine, 45, [
    "Høringen slutter på fredag. Alt står nederst i artiklen: ",
    link(ARTICLE_URL),
  ]);
  comment(cyclePath, jonas, 40, ["Og til ventetiden, en film om en drage: ", link(VIDEO_B_URL)]);

  post(GARDEN, jonas, 600, [paragraph("Før og efter. Tre timer, fire skovle og en meget øm ryg.")], {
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
    { attachments: [image("fire-a"), image("fire-b"), image("fire-c"), image("fire-d")] },
  );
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
  const planting = test(
    post(GARDEN, jonas, 1140, [paragraph("Fra hul til æbletræ på en eftermiddag.")], {
      attachments: [image("tre-a", 900, 1400), video("ready"), image("tre-b")],
    }),
  );
  comment(planting, henrik, 1080, ["Jeg fandt også et par stykker på min telefon."], {
    attachments: [image("seks-a"), video("ready"), image("seks-b", 900, 1200), video("ready")],
  });

  post(WORKSHOP, oliver, 1200, [
    paragraph("Filmaften i værkstedet på fredag! Vi begynder med kaninen: ", link(VIDEO_A_URL)),
    paragraph(
      "Bagefter tager vi dragen: ",
      link(VIDEO_B_URL),
      ". Og i pausen taler vi om de nye cykelstier: ",
      link(ARTICLE_URL),
    ),
  ]);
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
  post(GARDEN, henrik, 1440, [paragraph("Vi skal have de nye frugtbuske i jorden. Hvornår kan I?")], {
    polls: [samplePoll(world, 801)],
  });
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

  test(
    post(GARDEN, maja, 5, [paragraph("Se, hvem der er flyttet ind under kompostbunken!")], {
      publishedAt: null,
      attachments: [video("processing")],
    }),
  );
  test(post(WORKSHOP, maja, 1800, null, { publishedAt: null, attachments: [video("failed")] }));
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
  test(
    post(
      GARDEN,
      gardenBot(world),
      2400,
      [paragraph("I nat bliver det helt ned til 2 grader. Dæk salaten til, og luk drivhuset.")],
      { authorAffiliation: NEIGHBOURS },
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
  const keyNote = "Nøglen til værkstedet hænger nu hos købmanden på hjørnet.";
  test(post(WORKSHOP, jonas, 2760, null, { excerpt: keyNote, bodyHtml: `<p>${keyNote}</p>` }));

  const inDiscussion = { permalink: "/begivenheder/501" };
  inEvent(
    post(GARDEN, henrik, 180, [paragraph("Jeg tager kaffe og boller med. Hvem har en ekstra trillebør?")], {
      ...inDiscussion,
      reactions: reactions({ emoji: "👍", count: 2 }),
    }),
  );
  inEvent(post(GARDEN, kirstine, 120, [paragraph("Kan man også komme efter frokost?")], inDiscussion));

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
  const shared = test(
    post(WORKSHOP, henrik, 540, [
      paragraph("De taler om den nye cykelsti ovre i haven: ", link(shareUrl(cyclePath))),
    ]),
  );
  comment(shared, amina, 510, ["Og så er der det her gode spørgsmål: ", link(shareUrl(anonymous))]);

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

  addPreviews(world, store, [cyclePath, anonymous], apples);
}
