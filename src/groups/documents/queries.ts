import { useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import type { Api } from "@/session/api/createApi";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { usePages } from "@/session/cache/usePages";

export function useDocumentFolders(slug: string) {
  const api = useApi();
  return useQuery(foldersQuery(api, slug));
}

export function foldersQuery(api: Pick<Api, "documentFolders">, slug: string) {
  return {
    queryKey: groupKey(slug, "documentFolders"),
    queryFn: async () => (await api.documentFolders(slug)).data ?? [],
  };
}

/** The documents that a search finds in all folders; without one, those in a folder or, with null, outside them. */
export function useDocuments(slug: string, search: string, folderId: number | null) {
  const api = useApi();
  return usePages({
    key: groupKey(slug, "documents", search, search ? "all" : folderId),
    ask: ({ cursor }) => api.documents(slug, { q: search, folderId: search ? undefined : folderId, cursor }),
  });
}

/** A document by itself. The page tells at once that it isn't there, or that there is no connection. */
export function useDocument(id: number) {
  const api = useApi();
  return useQuery({
    queryKey: ["document", id],
    queryFn: async () => (await api.document(id)).data,
    retry: false,
  });
}

/** Reads all of the group's documents and folders again. */
export async function refreshDocuments(slug: string): Promise<void> {
  await Promise.all(
    ["documents", "documentFolders"].map((part) =>
      queryClient.invalidateQueries({ queryKey: groupKey(slug, part) }),
    ),
  );
}
