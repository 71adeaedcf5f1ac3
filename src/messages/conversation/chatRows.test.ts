/*
 * Checks buildRows by turning its rows into short words and comparing whole lists, so that a
 * missing, extra or misplaced row fails a case. The table covers pauses, runs, midnight and
 * changes of author; the test after it covers the unread mark. Both go through drawn, which
 * numbers the messages from 1 in the order given, so a lastReadId here is a place in the list.
 */
import { separatorLabel } from "@/ui/text/timeLabels";
import type { Message } from "../records";
import { testMessage } from "../testing/testMessages";
import { buildRows } from "./chatRows";

// Without a zone, an instant is one of the machine's own zone, whichever that is.
const NOW = Date.parse("2026-03-02T20:00:00");
const at = (time: string, fields: Partial<Message> = {}) => ({ createdAt: `2026-03-02T${time}`, ...fields });
const jonas = { id: 3, name: "Jonas", avatar: { small: "", medium: "", large: "" }, isBot: false };

/** One word for each row, such as "first+name" for a message's place in its run. */
function drawn(messages: Partial<Message>[], lastReadId: number | null = null) {
  const rows = buildRows(
    messages.map((fields, index) => testMessage(index + 1, fields)),
    { isGroup: true, lastReadId, locale: "da" },
  );
  return rows.map((row) => {
    if (row.kind === "time") return separatorLabel(row.at, "da", NOW);
    if (row.kind !== "message") return row.kind;
    return [row.pos, row.showName && "name", row.showAvatar && "face"].filter(Boolean).join("+");
  });
}

// The times sit right at the limits. 10:45:00 to 11:30:00.001 is one millisecond over 45 minutes
// and gets a time row; 10:05:58 to 10:08:58 is exactly 3 minutes and already ends the run. Each
// message is compared with its neighbour alone, so a run may last longer than 3 minutes in all.
test.each<[string, Partial<Message>[], string[]]>([
  [
    "45 minutes are no pause, a moment more is one",
    [at("10:00:00"), at("10:45:00"), at("11:30:00.001")],
    ["I dag 10.00", "single+name+face", "single+name+face", "I dag 11.30", "single+name+face"],
  ],
  [
    "messages within 3 minutes stand together",
    [at("10:00:00"), at("10:02:59"), at("10:05:58"), at("10:08:58")],
    ["I dag 10.00", "first+name", "middle", "last+face", "single+name+face"],
  ],
  [
    "midnight is a break, however short the pause",
    [{ createdAt: "2026-03-01T23:59:30" }, at("00:00:10")],
    ["I går 23.59", "single+name+face", "I dag 00.00", "single+name+face"],
  ],
  [
    "another author, an imported one or a system line ends a run",
    [
      at("10:00:00"),
      at("10:00:01", { author: jonas }),
      at("10:00:02", { author: null, importedAuthorName: "Bo" }),
      at("10:00:03", { author: null, importedAuthorName: "Ida" }),
      at("10:00:04", { kind: "system", actionCode: "user_left" }),
      at("10:00:05", { author: null, importedAuthorName: "Ida" }),
    ],
    ["I dag 10.00", ...Array.from({ length: 4 }, () => "single+name+face"), "system", "single+name+face"],
  ],
])("%s", (_, messages, rows) => expect(drawn(messages)).toEqual(rows));

test("the unread mark stands once, before the first message of somebody else", () => {
  const messages = [at("10:00:00"), at("10:00:01", { isMine: true }), at("10:00:02"), at("10:00:03")];
  const rows = ["I dag 10.00", "single+name+face", "single", "unread", "first+name", "last+face"];
  const own = { id: 1, name: "Maja", avatar: { small: "", medium: "", large: "" }, isBot: false };
  // A run is judged by the author's id and not by isMine, so the user's own message needs another
  // author to stand alone.
  const written = messages.map((message) => (message.isMine ? { ...message, author: own } : message));
  // Message 2 is newer than the last one read but is the user's own, so the mark waits for message
  // 3.
  expect(drawn(written, 1)).toEqual(rows);
  expect(drawn(written, 4)).not.toContain("unread");
  expect(drawn(written, null)).not.toContain("unread");
  // One second apart, the two would be "first" and "last" of a run; the mark between them makes
  // both "single".
  expect(drawn([at("10:00:00"), at("10:00:01")], 1)).toEqual([
    "I dag 10.00",
    "single+name+face",
    "unread",
    "single+name+face",
  ]);
});
