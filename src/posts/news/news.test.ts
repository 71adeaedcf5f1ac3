/*
 * Checks how chips are keyed, chosen and labelled, how repeated and muted articles drop out, and
 * how municipalities are searched by name. The tests share nameOf, which reads a name out of the
 * token itself, so the labels expected here don't depend on the place table.
 */
import type { NewsChip, NewsItem } from "@/posts/records";
import { findKommuner } from "./findKommuner";
import { chipKey, chipLabel, chosenChip, shownNews } from "./newsChips";
import { newsMessages } from "./newsMessages";

const chip = (kind: NewsChip["kind"], ...kommuner: string[]): NewsChip => ({ kind, kommuner, sourceIds: [] });
/**
 * Eight characters are the length of "kommune:", so kommune:0101 is named 0101.
 */
const nameOf = (token: string) => ({ "land:gl": "Grønland" })[token] ?? token.slice(8);

test("the pressed chip stays chosen while it is offered", () => {
  const [national, all, local] = [
    chip("national"),
    chip("all"),
    chip("local", "kommune:0101", "kommune:0147"),
  ];
  expect(chipKey(local)).toBe("local:kommune:0101,kommune:0147");
  expect(chosenChip([national, all, local], "national:")).toBe(national);
  // No chip has this key, so the local one wins, though it stands last.
  expect(chosenChip([national, all, local], "local:kommune:0999")).toBe(local);
  expect(chosenChip([national, all], undefined)).toBe(all);
  expect(chosenChip([], "all:")).toBeUndefined();
});

test.each([
  [chip("national"), "Danmark"],
  [chip("all"), "Alle"],
  [chip("local"), ""],
  [chip("local", "land:gl"), "Grønland"],
  [chip("local", "kommune:A", "kommune:B", "kommune:C"), "A, B og C"],
])("a chip is named after what it covers", (given, label) => {
  expect(chipLabel(given, newsMessages.da, nameOf)).toBe(label);
});

test("an article shows once, and a muted outlet's not at all", () => {
  const item = (id: number, url: string, sourceId = "dr"): NewsItem => {
    return { id, url, sourceId, title: "", summary: null, imageUrl: null, publishedAt: "", updatedAt: null };
  };
  // The second falls to id 1, the third to url a, and the fourth to the muted tv.
  const items = [item(1, "a"), item(1, "b"), item(2, "a"), item(3, "c", "tv"), item(4, "d")];
  expect(shownNews(items, ["tv"]).map(({ id }) => id)).toEqual([1, 4]);
});

test("municipalities are found by part of their name, except the chosen ones", () => {
  const find = (typed: string, chosen: string[] = []) => findKommuner(typed, chosen, nameOf);
  expect(find(" ")).toEqual([]);
  expect(find("GRØN")).toEqual(["land:gl"]);
  // Found only because the place table holds this token.
  expect(find("0101")).toEqual(["kommune:0101"]);
  expect(find("0101", ["kommune:0101"])).toEqual([]);
});
