import type { PolledEnvelope } from "@/session/api/records";
import type { QueryKey } from "./keys";
import { queryClient } from "./queryClient";
import { onWipe } from "./wipe";

/** A row as a change leaves it; null takes it out of its list. */
type RowChange<Row> = (row: Row) => Row | null;

/**
 * What the user changes in the rows of polled lists. Until the server has confirmed a change, it lies over every answer:
 * no list that is read meanwhile takes it back.
 */
export class ListWrites<Row> {
  private unconfirmed: readonly RowChange<Row>[] = [];

  /** `lists` begins the keys of all of them. */
  constructor(private readonly lists: QueryKey) {
    onWipe(() => {
      this.unconfirmed = [];
    });
  }

  /**
   * An answer with what has been changed since it was asked for: every read of the lists takes it. As its rows are no
   * longer the server's, it loses the name of their state: the next read must not hear that nothing has changed.
   */
  over(answer: PolledEnvelope<Row[]>): PolledEnvelope<Row[]> {
    const { data, meta } = answer;
    if (this.unconfirmed.length === 0 || !data) return answer;
    const rows = this.unconfirmed.reduce(
      (list, change) => list.map(change).filter((row) => row !== null),
      data,
    );
    return { ...answer, data: rows, meta: { ...meta, state: undefined } };
  }

  /** Sends a change that the cached lists show already. Fails as the request does. */
  async send<Answer>(change: RowChange<Row>, request: () => Promise<Answer>): Promise<Answer> {
    this.unconfirmed = [...this.unconfirmed, change];
    void this.dropReads();
    try {
      return await request();
    } finally {
      this.unconfirmed = this.unconfirmed.filter((one) => one !== change);
      void this.readAnew();
    }
  }

  async readAnew(): Promise<void> {
    await this.dropReads();
    await queryClient.invalidateQueries({ queryKey: this.lists });
  }

  /** An answer that is on its way would bring the old state back. Of a first one, nobody has seen another state. */
  dropReads(): Promise<void> {
    return queryClient.cancelQueries({
      queryKey: this.lists,
      predicate: ({ state }) => state.data !== undefined,
    });
  }
}
