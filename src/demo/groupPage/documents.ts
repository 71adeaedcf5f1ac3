/*
 * Keeps the documents of the demo's groups in memory and answers for their folders, lists and
 * single records. Samples and uploads both enter through addDocument, which gives out the id,
 * splits the name and puts the new record in front. The routes share that one array, so a deletion
 * also lowers the folder counts at the next request. A new document's upload is also reported to
 * the posts area through markFiled.
 */
import type { GroupDocument, NewDocument } from "@/groups/records";
import { created, done, list, missing, ok } from "../answers";
import type { AreaHandler, DemoWorld, PostArea } from "../area";
import { GARDEN, readGroup } from "../groups";
import { demoPerson, type PersonId } from "../people";
import { route } from "../route";
import { minutesBefore } from "../times";
import { lower, sent, textOf } from "../values";
import { groupOf } from "../events/sampleEvents";

/**
 * The group's id decides in which list a document appears and is turned into a full reference when
 * a single document is read.
 */
interface HeldDocument extends GroupDocument {
  groupId: number;
  uploadId: number;
}

/** The garden group's folders. */
const FOLDERS = [
  { id: 61, name: "Referater" },
  { id: 62, name: "Vejledninger" },
];

/** The documents of the groups. */
export function documentRoutes(world: DemoWorld, posts: Pick<PostArea, "markFiled">): AreaHandler[] {
  /** The latest first. */
  let documents: HeldDocument[] = [];
  // The five samples take 800 to 804, so the first upload becomes 805. Ids aren't reused after a
  // deletion.
  let nextId = 800;

  /** Files a document that was uploaded under a name such as "Budget 2027.odt". */
  function addDocument(
    name: string,
    file: Pick<HeldDocument, "groupId" | "filesize" | "url"> & {
      by: PersonId;
      folderId: number | null;
      minutes: number;
    },
  ): HeldDocument {
    const id = nextId;
    nextId += 1;
    // The first group is greedy, so the split falls at the last dot: "Kort.v2.png" gives the title
    // "Kort.v2" and the extension "png". A name without a dot doesn't match; it becomes the title
    // whole, with "pdf" as its extension.
    const [, title = name, extension = "pdf"] = /^(.*)\.([^.]*)$/s.exec(name) ?? [];
    // In the filename each run of other characters becomes one hyphen, so "Referat,
    // generalforsamling 2026" turns into "referat-generalforsamling-2026.pdf". A folder id that
    // isn't in FOLDERS leaves the document outside every folder.
    const document: HeldDocument = {
      id,
      groupId: file.groupId,
      uploadId: 9000 + id,
      title,
      extension,
      filename: `${title.toLowerCase().replace(/[^a-z0-9æøå]+/g, "-")}.${extension}`,
      filesize: file.filesize,
      url: file.url,
      createdAt: minutesBefore(world, file.minutes),
      uploadedBy: demoPerson(world, file.by),
      folder: FOLDERS.find((folder) => folder.id === file.folderId) ?? null,
      can: { delete: true },
    };
    // Going in front is what keeps the list newest first; nothing sorts it later.
    documents = [document, ...documents];
    return document;
  }

  // Name, file size, uploader, folder and age in minutes: 57_600 minutes are 40 days, 300 are five
  // hours.
  const samples: [string, number, PersonId, number | null, number][] = [
    ["Referat, generalforsamling 2026.pdf", 245_000, 2, 61, 57_600],
    ["Referat, bestyrelsesmøde august.docx", 38_000, 6, 61, 28_800],
    ["Sådan passer du kompostbunken.pdf", 1_200_000, 3, 62, 86_400],
    ["Vandingsplan efterår.ods", 18_000, 4, null, 4320],
    ["Budget 2027.odt", 52_000, 1, null, 300],
  ];
  // The last sample is added last, so the list starts with 804 and ends with 800.
  for (const [name, filesize, by, folderId, minutes] of samples) {
    addDocument(name, { groupId: GARDEN.id, filesize, url: world.files.document, by, folderId, minutes });
  }

  return [
    route("GET", "/groups/{group}/documents/folders", ({ group }) => {
      // Only the garden group has folders. Any other reference, even an unknown one, gets an empty
      // list here and no refusal.
      const folders = readGroup(world, group)?.id === GARDEN.id ? FOLDERS : [];
      return ok(
        folders.map((folder) => ({
          ...folder,
          documentCount: documents.filter((document) => document.folder?.id === folder.id).length,
        })),
      );
    }),

    route("any", "/groups/{group}/documents", ({ group }, { method, query, body }) => {
      const groupId = readGroup(world, group)?.id;
      if (groupId === undefined) return missing();
      if (method === "POST") {
        // A body without a folderId files the document outside every folder.
        const { uploadId = 0, title, folderId = null } = sent<NewDocument>(body);
        const file = world.uploads.get(uploadId);
        posts.markFiled(uploadId);
        // The title that was sent wins, then the uploaded file's own name. "Dokument" is the last
        // resort and, having no dot, becomes a pdf.
        return created(
          addDocument(title ?? file?.name ?? "Dokument", {
            groupId,
            filesize: 64_000,
            url: file?.uri ?? world.files.document,
            by: 1,
            folderId,
            minutes: 0,
          }),
        );
      }
      // An empty text asks for the documents outside every folder, nothing for all documents.
      const inFolder = ({ folder }: HeldDocument) =>
        query.folderId === undefined ||
        query.folderId === null ||
        textOf(query.folderId) === textOf(folder?.id);
      // The search ignores case and looks at the title only, so typing an extension such as "odt"
      // doesn't find a file by its type.
      return list(
        documents.filter(
          (document) =>
            document.groupId === groupId &&
            inFolder(document) &&
            lower(document.title).includes(lower(textOf(query.q))),
        ),
      );
    }),

    route("any", "/documents/{id}", ({ id }, { method }) => {
      // The path names no group, so the search covers the documents of every group.
      const document = documents.find((entry) => entry.id === id);
      if (!document) return missing();
      // Any method but DELETE reads the document, with its group added as a record.
      if (method !== "DELETE") return ok({ ...document, group: groupOf(world, document.groupId) });
      documents = documents.filter((entry) => entry !== document);
      return done();
    }),
  ];
}
