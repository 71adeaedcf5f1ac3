/*
 * Builds the calls for a group's documents and folders from the request functions handed in.
 * Lists, folders and new documents go by the group, whose id or slug passes through `seg`; a
 * single document is read or deleted by its own number. Nothing is kept between calls, so the
 * caller brings the cursor for the next page.
 */
import type { DocumentFolder, GroupDocument, NewDocument } from "@/groups/records";
import type { IdOrSlug, Nothing, Requests, Searching } from "./requests";
import { seg } from "./seg";

/** `folderId` null asks for the documents outside every folder; without it all are listed. */
export type DocumentQuery = Searching & { folderId?: number | null };

/**
 * Counted in code points, not in UTF-16 units.
 */
const LONGEST_SEARCH = 200;

export function documentCalls({ get, tell }: Requests) {
  return {
    // Spreading `q` splits it by code points, so the cut never halves a surrogate pair: of 250
    // emojis 200 are passed on, where `q.slice` would keep 100. A null `folderId` turns into an
    // empty string, which keeps it apart from undefined, the value for no folder filter.
    documents: (group: IdOrSlug, { q, folderId, cursor }: DocumentQuery = {}) =>
      get<GroupDocument[]>(`/groups/${seg(group)}/documents`, {
        limit: 100,
        q: q && [...q].slice(0, LONGEST_SEARCH).join(""),
        folderId: folderId === null ? "" : folderId,
        cursor,
      }),
    documentFolders: (group: IdOrSlug) => get<DocumentFolder[]>(`/groups/${seg(group)}/documents/folders`),
    createDocument: (group: IdOrSlug, body: NewDocument) =>
      tell.post<GroupDocument>(`/groups/${seg(group)}/documents`, body),
    document: (id: number) => get<GroupDocument>(`/documents/${id}`),
    deleteDocument: (id: number) => tell.remove<Nothing>(`/documents/${id}`),
  };
}
