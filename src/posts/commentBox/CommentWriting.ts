import { attachmentDraft } from "@/compose/attachments/attachmentDraft";
import type { DraftAttachment } from "@/compose/attachments/draftAttachment";
import { writtenText } from "@/compose/composer/writtenText";
import { blockMentions } from "@/compose/text/blockMentions";
import { fromMarkdown, keptMentions, mentionLabels, toMarkdown, type Mention } from "@/compose/text/mentions";
import type { Comment } from "@/posts/records";
import { commentText } from "@/posts/thread/commentText";
import type { ThreadWrites } from "@/posts/thread/threadWrites";
import { findFirstUrl } from "@/richText/findLinks";
import { sameLinkTarget } from "@/richText/linkTargets";
import { onWipe } from "@/session/cache/wipe";
import { getDraft, setDraft } from "@/session/drafts";
import { createStore } from "@/ui/store";
import { draftAttachment } from "./draftAttachment";

/** The comment that the user answers or edits. */
export interface CommentTarget {
  kind: "reply" | "edit";
  comment: Comment;
}

/** What failed: the name of its text, and the error, of which the server may have told more. */
export interface WritingProblem {
  what: "loadFailed" | "saveFailed" | "sendFailed";
  error: unknown;
}

/** What stands in the box. */
interface Content {
  text: string;
  mentions: Mention[];
  /** The link whose preview the writer closed. */
  dismissed: string | null;
  /** What the composer has to hold from now on; it knows itself what has become of it since. */
  attachments: readonly DraftAttachment[];
}

interface WritingState extends Content {
  problem: WritingProblem | null;
  /** The source of the comment to edit isn't there: nothing can be typed or saved, or it would take its place. */
  source: "here" | "loading" | "missing";
  sending: boolean;
}

/** The box on screen, and the screen that it stands in. */
interface Host {
  /** What the composer holds now. */
  attachments: () => readonly DraftAttachment[];
  focus: () => void;
  onTargetDone: () => void;
  onSent: (commentId: number) => void;
}

/** What the composer sends. */
export interface Written {
  text: string;
  uploadIds: readonly number[];
  attachments: readonly DraftAttachment[];
  isAnonymous: boolean;
}

/** Each time a list of its own: by that, the composer knows that it has to take it. */
const empty = (): Content => ({ text: "", mentions: [], dismissed: null, attachments: [] });

/** By post, the comments that are being sent. A box that opens meanwhile goes on with them, and not with the draft. */
const underWay = new Map<number, CommentWriting>();
onWipe(() => underWay.clear());

export function writingOn(postId: number): CommentWriting {
  return underWay.get(postId) ?? new CommentWriting(postId);
}

/** What is written in the comment box of a post: new comments, answers and edits. It outlives the box while it sends. */
export class CommentWriting {
  readonly state;
  private host: Host | null = null;
  /** Undefined while nobody has said whether the comment that the draft answers is still there. */
  private target: CommentTarget | null | undefined = null;
  /** The comment that the text answers, which an edit only interrupts. */
  private answers: number | undefined;
  /** What the box held before an edit took its place. */
  private before: Content | null = null;
  /** The box holds nothing but the mention with which an answer begins. */
  private onlyGreets = false;

  constructor(private readonly postId: number) {
    const { text, mentions, answers } = { ...empty(), ...getDraft(postId) };
    const content = { ...empty(), text, mentions };
    this.answers = answers;
    if (answers !== undefined) this.target = undefined;
    this.state = createStore<WritingState>({ ...content, problem: null, source: "here", sending: false });
  }

  /** The box shows this until the returned function is called. */
  show(host: Host): () => void {
    this.host = host;
    return () => {
      if (this.host !== host) return;
      // For the next box, should this send fail.
      if (this.state.get().sending) this.set({ attachments: this.attached().map(uploadedOrFailed) });
      if (this.before) this.before.attachments = this.before.attachments.map(uploadedOrFailed);
      this.host = null;
    };
  }

  get isShown(): boolean {
    return this.host !== null;
  }

  change(text: string, mentions: readonly Mention[] = this.state.get().mentions): void {
    if (this.state.get().source !== "here") return;
    const kept = keptMentions(text, mentions);
    this.onlyGreets = false;
    this.set({ text, mentions: kept, problem: null });
    if (!this.before) this.keepDraft();
  }

  private keepDraft(): void {
    const { text, mentions } = this.before ?? this.state.get();
    setDraft(this.postId, text, mentions, { answers: this.answers });
  }

  dismissPreview(url: string): void {
    this.set({ dismissed: url });
  }

  forgetProblem(): void {
    this.set({ problem: null });
  }

  /** Turns to another comment, or to a new one. */
  aim(target: CommentTarget | null, selfId: number | null, writes: Pick<ThreadWrites, "source">): void {
    if (target === this.target) return;
    this.target = target;
    // Whoever was to be answered first isn't meant any more.
    if (this.onlyGreets) this.set({ text: "", mentions: [] });
    this.onlyGreets = false;
    if (target?.kind === "edit") {
      void this.beginEdit(target, writes);
      return;
    }
    if (this.before) this.set({ ...this.before, problem: null, source: "here" });
    this.before = null;
    const goesOn = target?.comment.id === this.answers;
    this.answers = target?.comment.id;
    this.keepDraft();
    if (!target || goesOn) return;
    this.greet(target.comment, selfId);
    this.host?.focus();
  }

  /** Gives what went wrong, for when no box is there to tell it. */
  async send(written: Written, writes: ThreadWrites): Promise<WritingProblem | null> {
    const { sending, source } = this.state.get();
    if (sending || source !== "here") return null;
    const { target } = this;
    const isEdit = target?.kind === "edit";
    this.set({ sending: true, problem: null });
    if (!isEdit) underWay.set(this.postId, this);
    try {
      if (isEdit) await this.saveEdit(target, written, writes);
      else await this.create(written, writes);
      return null;
    } catch (error) {
      const problem: WritingProblem = { what: isEdit ? "saveFailed" : "sendFailed", error };
      // An edit that was given up leaves nothing to try again.
      if (!isEdit || target === this.target) this.set({ problem });
      return problem;
    } finally {
      underWay.delete(this.postId);
      this.set({ sending: false });
    }
  }

  private async create(written: Written, writes: ThreadWrites): Promise<void> {
    const { answers } = this;
    const { text, uploadIds, attachments, isAnonymous } = written;
    const { markdown, dismissed } = this.toSend(text);
    const id = await writes.create({
      bodyMarkdown: markdown,
      displayText: text,
      uploadIds,
      attachments: attachments.map(draftAttachment),
      isAnonymous,
      dismissedLinkPreviewUrl: dismissed,
      postedTo: answers ?? this.postId,
    });
    const isAnswered = answers !== undefined && answers === this.answers;
    if (isAnswered) this.answers = undefined;
    this.takeOut(written);
    if (isAnswered && this.target?.kind === "reply") this.host?.onTargetDone();
    this.host?.onSent(id);
  }

  private async saveEdit(target: CommentTarget, written: Written, writes: ThreadWrites): Promise<void> {
    const { id, dismissedLinkPreviewUrl } = target.comment;
    const { markdown, dismissed } = this.toSend(written.text);
    const isAsBefore = this.state.get().dismissed === (dismissedLinkPreviewUrl ?? null);
    await writes.edit(id, markdown, written.uploadIds, isAsBefore ? undefined : dismissed);
    // Who has typed on has more to save.
    if (target === this.target && this.holdsOnly(written)) this.host?.onTargetDone();
  }

  private toSend(text: string) {
    const { mentions, dismissed } = this.state.get();
    const markdown = toMarkdown(text, mentions);
    return { markdown, dismissed: sameLinkTarget(findFirstUrl(markdown), dismissed) ? dismissed : null };
  }

  private holdsOnly({ text, attachments }: Written): boolean {
    const keys = (drafts: readonly DraftAttachment[]) => drafts.map(({ key }) => key).join();
    return writtenText(this.state.get().text) === text && keys(this.attached()) === keys(attachments);
  }

  /** Leaves what was written or attached while the comment was on its way. */
  private takeOut(sent: Written): void {
    // An edit may have begun meanwhile; it goes on.
    const held = this.before ?? { ...this.state.get(), attachments: this.attached() };
    const sentKeys = new Set(sent.attachments.map(({ key }) => key));
    const text = textLeft(held.text, sent.text);
    const left: Content = {
      ...empty(),
      text,
      mentions: keptMentions(text, held.mentions),
      attachments: held.attachments.filter(({ key }) => !sentKeys.has(key)),
    };
    if (this.before) this.before = left;
    else this.set({ ...left, problem: null });
    this.keepDraft();
  }

  private greet({ author, isAnonymous }: Comment, selfId: number | null): void {
    if (!author?.name || isAnonymous || author.id === selfId || this.state.get().text.trim() !== "") return;
    this.onlyGreets = true;
    this.set({ text: `@${author.name} `, mentions: [{ id: author.id, name: author.name }] });
  }

  private async beginEdit(target: CommentTarget, writes: Pick<ThreadWrites, "source">): Promise<void> {
    const { comment } = target;
    const { text, mentions, dismissed } = this.state.get();
    this.before ??= { text, mentions, dismissed, attachments: this.attached() };
    this.set({
      ...empty(),
      dismissed: comment.dismissedLinkPreviewUrl ?? null,
      problem: null,
      source: "loading",
    });
    const fail = (error: unknown) => {
      if (target === this.target) this.set({ source: "missing", problem: { what: "loadFailed", error } });
    };

    let source: Comment;
    try {
      source = await writes.source(comment.id);
    } catch (error) {
      return fail(error);
    }
    const markdown = source.bodyMarkdown ?? "";
    // Saved like this, the comment would lose its text.
    if (markdown === "" && commentText(comment) !== "") return fail(null);
    if (target !== this.target) return;
    const names = new Map([...mentionLabels(comment.bodyHtml), ...blockMentions(comment.bodyBlocks)]);
    const attachments = (source.attachments ?? []).map(attachmentDraft);
    this.set({ ...fromMarkdown(markdown, names), attachments, source: "here" });
    this.host?.focus();
  }

  private attached(): readonly DraftAttachment[] {
    return this.host?.attachments() ?? this.state.get().attachments;
  }

  private set(changes: Partial<WritingState>): void {
    this.state.set({ ...this.state.get(), ...changes });
  }
}

/** What was typed on behind a text while that was sent; all of it when the text itself was changed. */
function textLeft(held: string, sent: string): string {
  const text = held.replaceAll("\uFFFC", "").trimStart();
  return text.startsWith(sent) ? text.slice(sent.length).trimStart() : held;
}

/** The uploads end with their box: what wasn't there yet has to be sent again. */
function uploadedOrFailed(draft: DraftAttachment): DraftAttachment {
  return draft.uploadId === null ? { ...draft, failed: true } : draft;
}
