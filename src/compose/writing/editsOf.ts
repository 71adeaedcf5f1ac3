import { onWipe } from "@/session/cache/wipe";
import { Edit, type EditKind } from "./Edit";

/**
 * The changes of one kind of record. Whoever opens a record goes on with the change that was `begun`, if there is one; else
 * they `begin` one with the record as it is now.
 */
export function editsOf<Source extends { id: number }, More extends object, Said extends object>(
  kind: EditKind<Source, More, Said>,
) {
  const edits = new Map<number, Edit<More, Said>>();
  onWipe(() => {
    for (const edit of edits.values()) edit.leave();
    edits.clear();
  });
  /** One that says something else than the server has, or that is being saved. */
  const begun = (id: number): Edit<More, Said> | null => {
    const edit = edits.get(id);
    return edit && !edit.state.get().isOver && (edit.isSending || edit.isChanged) ? edit : null;
  };
  const begin = (record: Source): Edit<More, Said> => {
    const edit = begun(record.id) ?? new Edit(record.id, kind.fill(record), kind.say, kind.key?.(record));
    edits.set(record.id, edit);
    return edit;
  };
  return { begun, begin };
}
