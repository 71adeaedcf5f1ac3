import { toMarkdown } from "../mentions";
import type { RichFieldValue } from "../richField";
import { endList, insertText, plainText, rechipAll, unchip } from "./editHtml";
import { htmlToMarkdown } from "./htmlToMarkdown";
import { plainSpaces } from "./inlineMarkdown";
import { looksSame } from "./looksSame";
import { markdownToHtml } from "./markdownToHtml";
import { wholeMentions } from "./wholeMentions";

/** Content for the field, and the place of its caret in the text. */
interface Shown {
  html: string;
  caret: number;
}

/** What a formatted field holds, as far as it has told. */
export class FormattedText {
  /** What the field begins with. */
  readonly firstHtml: string;
  readonly firstText: string;
  private html: string;
  /** The text that the field shows. It may be told before the HTML or after it. */
  text: string;
  /** The markdown that the host gave, and the same as the field writes it. */
  private given: { markdown: string; written: string };
  /** The markdown that the host was told last. */
  private sent: string;
  /** Before, the field only tells in its own words what it was given. */
  private isChanged = false;
  private caret: number;
  /** Mentions of everyone were made plain text here, and can be made mentions again. */
  private isUnchipped = false;

  constructor(value: RichFieldValue, noAll: boolean) {
    const markdown = value.labels ? value.text : toMarkdown(value.text, value.mentions);
    this.sent = asFieldsWrite(markdown);
    const html = markdownToHtml(this.sent, namesIn(value));
    this.given = { markdown, written: this.sent };
    this.firstHtml = (noAll && unchip(html, "alle")) || html;
    this.firstText = plainText(this.firstHtml);
    this.html = this.firstHtml;
    this.text = this.firstText;
    this.caret = this.text.length;
  }

  textChanged(text: string): void {
    this.text = text;
  }

  caretMoved(caret: number): void {
    this.caret = caret;
  }

  /** Takes what the field has made of its text by itself: that is no change. */
  beganWith(html: string): void {
    this.html = wholeMentions(html);
    this.given = { ...this.given, written: htmlToMarkdown(this.html).markdown };
  }

  /** Takes the field's new content. Gives the value to tell the host, or null when nothing is different that counts. */
  htmlChanged(html: string): RichFieldValue | null {
    this.html = wholeMentions(html);
    const { markdown: written, labels } = htmlToMarkdown(this.html);
    // Whoever undoes what they did to a text has it again as it was.
    const markdown = isSame(written, this.given.written) ? this.given.markdown : written;
    if (isSame(markdown, this.sent)) return null;
    if (!this.isChanged && looksSame(written, this.sent)) return null;
    this.isChanged = true;
    this.sent = markdown;
    return { text: markdown, mentions: [], labels };
  }

  /** Mentions of everyone count or don't. Gives the content that the field is to show, or null when it has it. */
  allowEveryone(isAllowed: boolean): string | null {
    const html = isAllowed ? this.isUnchipped && rechipAll(this.html) : unchip(this.html, "alle");
    if (isAllowed) this.isUnchipped = false;
    else if (html) this.isUnchipped = true;
    if (!html) return null;
    this.html = html;
    return html;
  }

  /** Whether the caret stands right behind a word, which an "@" would become a part of. */
  isBehindWord(): boolean {
    return /\S$/.test(this.text.slice(0, this.caret));
  }

  /** Writes a text at the caret. Gives what the field is to show. */
  insert(piece: string): Shown {
    const known = plainText(this.html);
    // Until text and HTML agree, nobody knows what the caret's place means.
    const at =
      plainSpaces(known) === plainSpaces(this.text) ? Math.min(this.caret, this.text.length) : known.length;
    return this.show({ html: insertText(this.html, at, piece), caret: at + piece.length });
  }

  /** Ends a list that was left by pressing Enter in an empty item. Gives what the field is to show, or null. */
  endList(): Shown | null {
    const ended = endList(this.html);
    return ended && this.show(ended);
  }

  /** Takes out what was pasted and can't be sent, such as pictures and quotes. Gives what the field is to show, or null. */
  dropUnsendable(): Shown | null {
    if (!UNSENDABLE.test(this.html)) return null;
    const { markdown, labels } = htmlToMarkdown(this.html);
    const html = markdownToHtml(markdown, namesIn({ text: markdown, mentions: [], labels }));
    // The caret stands behind what was pasted, and nothing changes there.
    const behind = this.text.length - this.caret;
    return this.show({ html, caret: Math.max(0, plainText(html).length - behind) });
  }

  private show(shown: Shown): Shown {
    this.html = shown.html;
    this.text = plainText(shown.html);
    this.caret = shown.caret;
    return shown;
  }
}

/** What a field can hold and markdown can't. It may be asked with every key. */
const UNSENDABLE =
  /<(?:img|s|code|codeblock|blockquote|span)\b|<[a-z]\w* [^>]*(?:data-type="checkbox"|style="text-align)/;

/** Fields know one kind of line end and one of space: with others, a text would count as changed before it is. */
function asFieldsWrite(markdown: string): string {
  return markdown.replace(/\r\n?/g, "\n").replace(/[\t\u00A0]/g, " ");
}

function namesIn({ labels, mentions }: RichFieldValue): Map<string, string> {
  const named = labels ?? mentions.map(({ id, name, full = name }) => ({ id, name: full }));
  // The phone's view writes names as they are, and a straight quote would end one.
  return new Map(named.map(({ id, name }) => [String(id), curlyQuotes(name)]));
}

export function curlyQuotes(name: string): string {
  return name.replaceAll('"', "\u201D");
}

function isSame(a: string, b: string): boolean {
  return withoutEmptyMarks(a) === withoutEmptyMarks(b);
}

/** Leaves out marks around nothing and empty lines at the end, which come and go while one types. */
function withoutEmptyMarks(markdown: string): string {
  return markdown
    .replaceAll("**\u200B**", "")
    .replace(/(?<!\*)\*\u200B\*(?!\*)/g, "")
    .replace(/\n+$/, "");
}
