import { NoLongerWanted } from "../api/NoLongerWanted";
import { onWipe } from "./wipe";
import { WriteChain } from "./WriteChain";

/** Where the cache has a record, in as many copies as there are. */
export interface RecordHome<Data> {
  read: () => Data | undefined;
  /** Lays fields over every copy. */
  patch: (fields: Partial<Data>) => void;
  /** Asks the server for the record. A change that is a function isn't built on what was read some time ago. */
  ask?: () => Promise<Data>;
  /**
   * Runs once no change is on its way any more. After a failure the record has to be read again: of a change without an
   * answer, only that tells whether it has arrived.
   */
  settled: (failed: boolean) => void;
}

/**
 * The fields that change, or a function that makes them of the record. A list whose single rows change needs the
 * function: it is called again as the request goes out, on what the server has by then.
 */
export type RecordChange<Data, Change> = Change | ((record: Data) => Change);

/** How many users have left in this run. */
let left = 0;
onWipe(() => {
  left += 1;
});

/**
 * Quick changes of one record. Each shows at once; the requests go out one after another, and only the newest answer is
 * written. When one of them fails, the record is what the server confirmed last, as soon as no other is on its way.
 * Answers may hold the whole record or some of its fields.
 */
export class RecordWriter<Data extends object, Change extends object> {
  private readonly leftBefore = left;
  private pending = 0;
  private failed = false;
  /** The record as it was before the changes that are on their way, with what the server has said since. */
  private confirmed: Data | undefined;
  private answered = false;
  /** The fields that go back after a failure. Of the others, a poll may have brought news. */
  private touched = new Set<string>();

  constructor(
    private readonly home: RecordHome<Data>,
    private readonly send: (change: Change) => Promise<Data>,
    /** What of a change is a field of the record. */
    private readonly shown: (change: Change) => Partial<Data>,
    /** Where other writes have to wait for these, and these for them. */
    private readonly chain = new WriteChain(),
  ) {}

  /**
   * Fails as the request does, and as no longer wanted once the user has signed out: whatever follows an answer would
   * follow it in the next user's records.
   */
  async update(change: RecordChange<Data, Change>): Promise<Data> {
    const current = this.home.read();
    const fields = current && this.shown(changeOf(change, current));
    if (this.pending === 0) this.begin(current);
    this.pending += 1;
    if (fields) this.show(fields);
    const { answer } = this.chain.add(() => this.sendNewest(change));
    const [{ status }] = await Promise.allSettled([answer]);
    if (this.leftBefore !== left) throw new NoLongerWanted();

    this.pending -= 1;
    if (status === "rejected") this.failed = true;
    if (this.pending === 0) this.settle();
    return answer;
  }

  private begin(current: Data | undefined): void {
    this.failed = false;
    this.answered = false;
    this.confirmed = current;
    this.touched = new Set();
  }

  private show(fields: Partial<Data>): void {
    this.touch(fields);
    this.home.patch(fields);
  }

  private async sendNewest(change: RecordChange<Data, Change>): Promise<Data> {
    if (typeof change !== "function") return this.take(await this.send(change));
    if (this.home.ask && !this.answered) this.take(await this.home.ask());
    const wanted = changeOf(change, this.confirmed);
    // Somebody else may have made the same change.
    if (this.confirmed && Object.keys(wanted).length === 0) return this.confirmed;
    return this.take(await this.send(wanted));
  }

  private take(record: Data): Data {
    this.touch(record);
    this.confirmed = { ...this.confirmed, ...record };
    this.answered = true;
    return record;
  }

  private touch(fields: Partial<Data>): void {
    Object.keys(fields).forEach((field) => this.touched.add(field));
  }

  private settle(): void {
    const fields: Partial<Data> = { ...this.confirmed };
    for (const field in fields) {
      if (!this.touched.has(field)) delete fields[field];
    }
    this.home.patch(fields);
    this.home.settled(this.failed);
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
