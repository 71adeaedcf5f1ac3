import { WriteChain } from "./WriteChain";

/** Where the cache has a record, in as many copies as there are. */
export interface RecordHome<Data> {
  read: () => Data | undefined;
  /** Lays fields over every copy. */
  patch: (fields: Partial<Data>) => void;
}

/**
 * The fields that change, or a function that makes them of the record. A list whose single rows change needs the
 * function: it is called again as the request goes out, on what the server has made of the changes before.
 */
export type RecordChange<Data, Change> = Change | ((record: Data) => Change);

/**
 * Quick changes of one record. Each shows at once; the requests go out one after another, and only the newest answer is
 * written. When one of them fails, the record is what the server confirmed last, as soon as no other is on its way.
 */
export class RecordWriter<Data extends object, Change extends object> {
  private readonly chain = new WriteChain();
  private pending = 0;
  private failed = false;
  /** The record as it was before the changes that are on their way, then each answer. */
  private confirmed: Data | undefined;
  private answered = false;
  private changed = new Set<string>();

  constructor(
    private readonly home: RecordHome<Data>,
    private readonly send: (change: Change) => Promise<Data>,
    /** What of a change is a field of the record. */
    private readonly shown: (change: Change) => Partial<Data>,
  ) {}

  /** Nothing is on its way: the record is as the server last said. */
  get isIdle(): boolean {
    return this.pending === 0;
  }

  /** Fails as the request does. */
  async update(change: RecordChange<Data, Change>): Promise<Data> {
    const current = this.home.read();
    const fields = current && this.shown(changeOf(change, current));
    if (this.isIdle) this.begin(current);
    this.pending += 1;
    if (fields) this.show(fields);

    const { answer, isNewest } = this.chain.add(() => this.send(changeOf(change, this.confirmed ?? current)));
    try {
      const record = await answer;
      this.confirmed = record;
      this.answered = true;
      if (isNewest()) this.home.patch(record);
      return record;
    } catch (error) {
      this.failed = true;
      throw error;
    } finally {
      this.pending -= 1;
      if (this.isIdle && this.failed) this.restore();
    }
  }

  private begin(current: Data | undefined): void {
    this.failed = false;
    this.answered = false;
    this.confirmed = current;
    this.changed = new Set();
  }

  private show(fields: Partial<Data>): void {
    Object.keys(fields).forEach((field) => this.changed.add(field));
    this.home.patch(fields);
  }

  /** Without any answer only what was changed goes back: a poll may have brought news of the rest. */
  private restore(): void {
    if (!this.confirmed) return;
    const fields: Partial<Data> = { ...this.confirmed };
    for (const field in fields) {
      if (!this.answered && !this.changed.has(field)) delete fields[field];
    }
    this.home.patch(fields);
  }
}

function changeOf<Data, Change extends object>(
  change: RecordChange<Data, Change>,
  record: Data | undefined,
): Change {
  if (typeof change !== "function") return change;
  if (!record) throw new Error("There is no record to change");
  return change(record);
}
