import { decoded, escaped } from "./htmlTree";

const MENTION = /(<mention text="([^>]*?)" indicator=[^>]*>)([^<]*)<\/mention>/g;

/**
 * The phone's view writes a mention in pieces where a mark ends inside it: each would count as a mention of its own.
 * The first piece becomes the whole mention, and the others go.
 */
export function wholeMentions(html: string): string {
  let left = "";
  return html.replace(MENTION, (piece, tag: string, name: string, content: string) => {
    const text = decoded(content);
    if (left && left.startsWith(text)) {
      left = left.slice(text.length);
      return "";
    }
    const whole = decoded(name);
    left = whole !== text && whole.startsWith(text) ? whole.slice(text.length) : "";
    return left ? `${tag}${escaped(whole)}</mention>` : piece;
  });
}
