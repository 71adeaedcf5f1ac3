import type { RichBlock, RichInline } from "../records";

/** More than a line has room for, whatever the letters. */
const LETTERS_IN_LINE = 200;

/** What is left to fill. */
interface Room {
  lines: number;
  letters: number;
}

/** At least so many lines of a formatted text: what lies behind a fold needn't be drawn. */
export function beginningOf(blocks: readonly RichBlock[], lines: number): readonly RichBlock[] {
  return cutList(blocks, { lines, letters: lines * LETTERS_IN_LINE }, cutBlock);
}

type Cut<Item> = (item: Item, room: Room) => Item;

/** What somebody sends in place of a list stays as it is. */
function cutList<Item>(items: readonly Item[], room: Room, cut: Cut<Item>): Item[] {
  const kept: Item[] = [];
  if (!Array.isArray(items)) return kept;
  for (const item of items) {
    if (room.lines <= 0 || room.letters <= 0) break;
    kept.push(item && cut(item, room));
  }
  return kept;
}

const cutBlock: Cut<RichBlock> = (block, room) => {
  if (block.type === "list") {
    return { ...block, items: cutList(block.items, room, (item) => cutList(item, room, cutBlock)) };
  }
  if ("blocks" in block && block.blocks) return { ...block, blocks: cutList(block.blocks, room, cutBlock) };
  const kept = cutLine(block, room);
  room.lines -= 1;
  return kept;
};

const cutLine: Cut<RichBlock> = (block, room) => {
  if (block.type === "code") return { ...block, text: cutText(block.text, room) };
  if ("content" in block && block.content) return { ...block, content: cutList(block.content, room, cutRun) };
  return block;
};

const cutRun: Cut<RichInline> = (run, room) => {
  if (run.type === "break") room.lines -= 1;
  if ("text" in run && run.text) return { ...run, text: cutText(run.text, room) };
  return "content" in run && run.content ? { ...run, content: cutList(run.content, room, cutRun) } : run;
};

function cutText(text: string, room: Room): string {
  const kept = String(text).slice(0, room.letters);
  room.letters -= kept.length;
  room.lines -= kept.split("\n").length - 1;
  return kept;
}
