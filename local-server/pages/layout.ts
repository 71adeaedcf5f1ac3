export interface Page {
  status: number;
  html: string;
  headers?: Record<string, string>;
}

interface Content {
  title: string;
  body: string;
  status?: number;
}

/** A text as it stands in HTML. */
export function plain(value: string): string {
  return value.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);
}

/** A page of the server. Its first script makes it a page of the app, when it is shown in the browser client. */
export function page({ title, body, status = 200 }: Content): Page {
  return {
    status,
    html: `<!doctype html>
<html lang="da">
<head>
<script>frameElement?.startPage?.()</script>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${plain(title)}</title>
<link rel="stylesheet" href="/sider/page.css">
<script src="/sider/page.js"></script>
</head>
<body>
<nav class="site"><a href="/feed">Kavro</a><a href="/grupper/mine">Grupper</a><a href="/begivenheder">Begivenheder</a>
<a href="/beskeder">Beskeder</a><a href="/notifikationer">Notifikationer</a><a href="/profil">Profil</a></nav>
<main>
<h1>${plain(title)}</h1>
${body}
</main>
</body>
</html>`,
  };
}

export function redirect(to: string, headers: Record<string, string> = {}): Page {
  return { status: 302, html: "", headers: { location: to, ...headers } };
}

/** An element that the page's script fills with records of the interface. */
export function view(name: string, source: string): string {
  return `<div data-view="${name}" data-source="${plain(source)}"></div>`;
}

export function links(rows: readonly (readonly [href: string, label: string])[]): string {
  const items = rows.map(([href, label]) => `<li><a href="${plain(href)}">${plain(label)}</a></li>`);
  return `<ul class="card rows">${items.join("")}</ul>`;
}
