/*
 * Checks that `findSent` compares titles as well as bodies when it looks for a post that was sent.
 */
import { MAY, makePost } from "@/demo/makePost";
import { findSent } from "./findSent";

test("the same question under another title is another post", async () => {
  const group = { id: 4, slug: "haven", name: "Haven" };
  // `can` has to allow editing, since posts that the viewer can't edit are passed over before any
  // comparison.
  const says = { title: "Mandag", bodyMarkdown: "Hvem kommer?", can: MAY.own };
  const mandag = makePost(9, group, null, "2030-01-01T12:00:00Z", null, says);
  const post = jest.fn().mockResolvedValue({ data: mandag });
  const find = (title: string | null) =>
    findSent({ post }, [mandag], { bodyMarkdown: "Hvem kommer?", attachments: [], title }, 0);
  expect(await find("Mandag")).toBe(mandag);
  expect(await find("Tirsdag")).toBeNull();
  // Null counts as an empty title and so differs from "Mandag"; only an undefined title skips the
  // comparison.
  expect(await find(null)).toBeNull();
});
