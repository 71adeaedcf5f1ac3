/**
 * The server's page for one of the app's own routes. Most routes bear the page's path; the others are listed
 * here. `route` is the app's path with its query.
 */
export function serverPathOf(route: string): string {
  const at = route.indexOf("?");
  const path = at < 0 ? route : route.slice(0, at);
  const query = new URLSearchParams(at < 0 ? "" : route.slice(at + 1));

  // The router's own mark of a screen that was opened with its tab's first screen beneath it.
  query.delete("initial");

  const take = (name: string): string | null => {
    const value = query.get(name);
    query.delete(name);
    return value;
  };
  const page = (own: string): string => {
    const rest = query.toString();
    return rest === "" ? own : `${own}?${rest}`;
  };

  if (path === "/web") return take("path") ?? "/";
  if (path === "/grupper") return page("/grupper/mine");
  if (path === "/udforsk") return page("/grupper");
  if (path === "/feed" && take("tab") === "nyheder") return page("/feed/nyheder");
  if (path === "/beskeder/ny") {
    const renamed = { toUserId: "til-id", post: "opslag", group: "gruppe" };
    for (const [own, servers] of Object.entries(renamed)) {
      const value = take(own);
      if (value !== null) query.set(servers, value);
    }
    return page(path);
  }
  if (path === "/beskeder/tilfoej") {
    const id = take("id");
    return page(id === null ? "/beskeder" : `/beskeder/${id}`);
  }
  if (path === "/skriv") {
    const [slug, postId] = [take("slug"), take("postId")];
    if (postId !== null) return `/opslag/${postId}?fokus=rediger`;
    return slug === null ? "/feed" : `/grupper/${encodeURIComponent(slug)}`;
  }
  const event = /^\/begivenheder\/\d+(?=\/rediger$)/.exec(path);
  if (event) {
    const part = take("del");
    if (part !== null) query.set("rediger", part);
    return page(event[0]);
  }
  const inMessages = /^\/beskeder(?=\/(profil|opslag|grupper)\/)/.exec(path);
  const own = inMessages ? path.slice(inMessages[0].length) : path;
  const comments = /\/opslag\/\d+$/.test(own) ? take("kommentar") : null;
  return comments === null ? page(own) : `${page(own)}#kommentar-${comments}`;
}
