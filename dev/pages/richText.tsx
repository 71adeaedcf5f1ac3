/*
 * Renders rich text and link preview cards from fixed samples. Bodies draws BLOCKS once as blocks
 * and once as plain fallback text, and Cards draws a card for each key of PREVIEWS. The cards
 * receive just a url; the answer function given to DemoApi looks that url up in the same table, so
 * a sample needs a single entry to be both requested and answered. Links, from bodies and cards
 * alike, end in toasts.
 */
import { View } from "react-native";
import { demoPerson } from "@/demo/people";
import { link, mention, paragraph, runs, styled } from "@/demo/richText";
import type { LinkPreview } from "@/posts/records";
import { BlockBody } from "@/richText/body/BlockBody";
import { LinkPreviewCard } from "@/richText/previews/LinkPreviewCard";
import type { RichBlock } from "@/richText/records";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import { DemoApi, picture } from "../DemoApi";

export const title = "Rich text";

/** Every kind of block and run, and a preview card of every kind of page. */
export function Page() {
  // Answers requests for previews and returns undefined for other paths. The url is used as the
  // key as it stands, so short keys such as group and invite work although they aren't addresses.
  // PREVIEWS is declared further down, which works because it is read when a request comes and not
  // while the module loads.
  return (
    <DemoApi
      answer={({ path, query }) => (path === "/link-previews" ? PREVIEWS[String(query?.url)] : undefined)}
    >
      <View style={{ padding: 12, gap: 24 }}>
        <Bodies />
        <Cards />
      </View>
    </DemoApi>
  );
}

function Bodies() {
  const theme = useTheme();
  const toast = useToast();
  // A profile is opened by id while a path is opened as text, so the id is put into a path before
  // it is shown.
  const links = { onOpenPath: toast, onOpenProfile: (id: number) => toast(`/profil/${id}`) };
  // The second body has null for its blocks, which is what makes its fallback text matter. It also
  // takes a colour of its own and isn't selectable.
  return (
    <>
      <BlockBody blocks={BLOCKS} fallback="" links={links} selectable />
      <BlockBody
        blocks={null}
        fallback="Et svar uden blokke, i rå tekst."
        links={links}
        color={theme.muted}
      />
    </>
  );
}

function Cards() {
  const toast = useToast();
  // The key of an entry is both the React key and the url asked for. Adding an entry to PREVIEWS
  // is enough to get another card.
  return (
    <View style={{ gap: 12 }}>
      {Object.keys(PREVIEWS).map((url) => (
        <LinkPreviewCard key={url} url={url} onOpenPath={toast} />
      ))}
    </View>
  );
}

/**
 * Built while the module loads and used by two of the PREVIEWS entries, so it must stay above that
 * table.
 */
const MAJA = demoPerson({ storeShots: false, picture }, 1);

/**
 * The samples lean on the awkward cases. Emphasis holds strong text inside it, a mention has no
 * user id, and links go to the web, to a path in the app and to a mail address. The ordered list
 * starts at 9, so its three items are numbered 9, 10 and 11 and the numbers go from one digit to
 * two. Each list item is itself an array of blocks, which lets the second hold a paragraph and a
 * nested list. The last block has a type that the app doesn't know.
 */
const BLOCKS: RichBlock[] = [
  { type: "heading", level: 1, content: runs(["Arbejdsdag i haven"]) },
  paragraph(
    "Kære alle. Vi mødes ",
    styled("strong", "lørdag kl. 10"),
    ", og ",
    styled("em", "alle", styled("strong", " hjælper")),
    " med det, de kan. ",
    { type: "underline", content: runs(["Husk handsker"]) },
    ", ",
    styled("strike", "kage"),
    " og ",
    { type: "code", text: "havelåge 4711" },
    ". ",
    mention(2),
    " og ",
    { type: "mention", userId: null, name: "alle i gruppen" },
    " tager ",
    { type: "emoji", url: picture("emoji-tomat", 64, 64), shortcode: "tomat" },
    " med.",
    { type: "break" },
    "Læs mere på ",
    link("https://kvarterbladet.example/nye-cykelstier", "Kvarterbladet"),
    ", i ",
    link("/grupper/faelleshaven", "gruppen"),
    " eller skriv til ",
    link("mailto:haven@kavro.example", "haven@kavro.example"),
    ".",
  ),
  { type: "heading", level: 2, content: runs(["Det skal vi nå, ", link("/opslag/3000", "som aftalt")]) },
  {
    type: "list",
    ordered: true,
    start: 9,
    items: [
      [paragraph("Klippe hækken langs stien, så barnevogne igen kan komme forbi")],
      [
        paragraph("Male skuret:"),
        { type: "list", ordered: false, items: [[paragraph("døren")], [paragraph("vinduerne")]] },
      ],
      [paragraph("Spise frokost")],
    ],
  },
  { type: "heading", level: 5, content: runs(["Fra sidste år"]) },
  {
    type: "blockquote",
    blocks: [
      paragraph("Det regnede, og ingen gik hjem."),
      { type: "heading", level: 3, content: runs(["Tak for det"]) },
      paragraph("— ", mention(3)),
    ],
  },
  {
    type: "code",
    lang: null,
    text: "bed 1: løg\nbed 2: gulerødder, persille og en meget lang linje, der skal brydes",
  },
  { type: "rule" },
  {
    type: "image",
    src: picture("have-blok", 1200, 800),
    alt: "Haven set fra lågen",
    href: "/grupper/faelleshaven",
  },
  { type: "image", src: picture("taarn", 300, 1400), alt: "" },
  { type: "futureBlock", content: runs(["En slags blok, som denne udgave ikke kender."]) },
];

/**
 * For the web pages the key must equal the url inside the entry, and the first one is also the
 * address linked to in BLOCKS. The second has neither title, description nor site name. The two
 * posts are dated when the module loads: 3 * 3600_000 milliseconds is three hours back, and 50 *
 * 3600_000 is two days and two hours. Their age therefore grows while the page stays open. The
 * document is 1_048_576 bytes, which is 1024 * 1024.
 */
const PREVIEWS: Record<string, LinkPreview> = {
  "https://kvarterbladet.example/nye-cykelstier": {
    kind: "external",
    url: "https://kvarterbladet.example/nye-cykelstier",
    title: "Tre nye cykelstier på vej gennem kvarteret, og naboerne bliver hørt, før arbejdet begynder",
    description: "Arbejdet begynder til foråret, og naboerne kan sige deres mening frem til fredag.",
    imageUrl: picture("nyhed-cykelsti", 1200, 630),
    siteName: "Kvarterbladet",
  },
  "https://uden-navn.example/side": {
    kind: "external",
    url: "https://uden-navn.example/side",
    imageUrl: "/findes-ikke.png",
  },
  group: {
    kind: "group",
    name: "Fælleshaven",
    slug: "faelleshaven",
    privacyLevel: "private_group",
    memberCount: 48,
    description: "Vi dyrker grøntsager og godt naboskab bag biblioteket.",
  },
  invite: { kind: "invite", groupName: "Fælleshaven", path: "/invitation/abc" },
  document: {
    kind: "document",
    id: 7,
    title: "Referat oktober",
    extension: "pdf",
    filesize: 1_048_576,
    folder: "Referater",
    groupName: "Fælleshaven",
    groupSlug: "faelleshaven",
  },
  profile: { kind: "profile", user: MAJA, bio: "Bor i nummer 12 og låner gerne sin trillebør ud." },
  event: {
    kind: "event",
    id: 3,
    title: "Høstfest",
    startsAt: "2026-09-05T17:00:00Z",
    location: "Fælleshaven, ved drivhuset",
    imageUrl: picture("fest-hoest", 1200, 630),
  },
  post: {
    kind: "post",
    id: 3000,
    excerpt:
      "Æblerne er modne! Kom og pluk, inden fuglene tager dem. Der står kasser ved skuret, og stigen er låst op.",
    author: MAJA,
    authorName: "Maja Holm",
    isAnonymous: false,
    groupName: "Fælleshaven",
    groupSlug: "faelleshaven",
    imageUrl: picture("have-aebler", 1200, 800),
    createdAt: new Date(Date.now() - 3 * 3600_000).toISOString(),
    isPublic: true,
  },
  anonymous: {
    kind: "post",
    id: 3001,
    excerpt: " ",
    author: null,
    authorName: "",
    isAnonymous: true,
    createdAt: new Date(Date.now() - 50 * 3600_000).toISOString(),
    isPublic: false,
  },
};
