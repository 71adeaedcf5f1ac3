import { encoded } from "@/session/api/seg";

/** The server's page for one of the app's own routes, given with its query. Most routes bear their page's path. */
export function serverPathOf(route: string): string {
  const [path = "", ...search] = route.split("?");
  const query = new URLSearchParams(search.join("?"));
  // The router's own mark of a screen that was opened with its tab's first screen beneath it.
  query.delete("initial");

  const take = (name: string): string | null => {
    const value = query.get(name);
    query.delete(name);
    return value;
  };
  const rename = (own: string, servers: string) => {
    const value = take(own);
    if (value !== null) query.set(servers, value);
  };
  const page = (own: string): string => (query.size === 0 ? own : `${own}?${query}`);

  switch (path) {
    case "/web":
      return take("path") ?? "/";
    case "/feed":
      return page(take("tab") === "nyheder" ? "/feed/nyheder" : "/feed");
    case "/grupper":
      return page("/grupper/mine");
    case "/udforsk":
      return page("/grupper");
    case "/beskeder/ny":
      rename("toUserId", "til-id");
      rename("post", "opslag");
      rename("group", "gruppe");
      return page(path);
    case "/beskeder/tilfoej": {
      const id = take("id");
      return page(id === null ? "/beskeder" : `/beskeder/${id}`);
    }
    case "/skriv": {
      const [slug, postId] = [take("slug"), take("postId")];
      if (postId !== null) return `/opslag/${postId}?fokus=rediger`;
      return slug === null ? "/feed" : `/grupper/${encoded(slug)}`;
    }
  }

  const editedEvent = /^(\/begivenheder\/\d+)\/rediger$/.exec(path)?.[1];
  if (editedEvent !== undefined) {
    rename("del", "rediger");
    return page(editedEvent);
  }
  // The messages tab shows profiles and posts below its own path.
  const own = path.replace(/^\/beskeder(?=\/(profil|opslag|grupper)\/)/, "");
  const comments = /\/opslag\/\d+$/.test(own) ? take("kommentar") : null;
  return comments === null ? page(own) : `${page(own)}#kommentar-${comments}`;
}
