import { MAX_ATTACHMENTS, type DraftAttachment } from "@/compose/attachments/draftAttachment";
import { NO_UPLOADS, UploadList, type UploadRules } from "@/compose/attachments/UploadList";

/** The screens that are open on something that is written: it belongs to none of them. */
export class Screens {
  private open = 0;
  /** Those that show it. Each tells whether the user has it before them. */
  private readonly sights = new Set<() => boolean>();
  private rules: UploadRules = NO_UPLOADS;

  constructor(private readonly allClosed: () => void = () => {}) {}

  get isOpen(): boolean {
    return this.open > 0;
  }

  get isInSight(): boolean {
    return Array.from(this.sights).some((sight) => sight());
  }

  /** A screen shows it until the returned function is called. */
  show(isInSight: () => boolean): () => void {
    const sight = () => isInSight();
    this.sights.add(sight);
    return () => this.sights.delete(sight);
  }

  /** A screen is open on it until then, whatever it shows meanwhile. `rules` are for what is attached. */
  enter(rules?: UploadRules): () => void {
    this.open += 1;
    if (rules) this.rules = rules;
    return () => {
      this.open -= 1;
      if (this.open === 0) this.allClosed();
    };
  }

  /** A list of files that keeps to the rules of the screens. */
  filesFor(place: string | undefined, files: readonly DraftAttachment[]): UploadList {
    const rules: UploadRules = {
      place,
      send: (...file) => this.rules.send(...file),
      most: () => this.rules.most?.() ?? MAX_ATTACHMENTS,
      refusal: (file) => this.rules.refusal?.(file) ?? null,
      failure: (file, error) => this.rules.failure?.(file, error),
    };
    return new UploadList(rules, files);
  }
}
