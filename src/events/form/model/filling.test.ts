/*
 * Checks how a new event gets its group and pin, and that what is filled in doesn't count as the
 * user's change. Each case starts from filling, passes through withGroupsKnown when the groups
 * arrive, and then through withChange for what the user does. Comparing form with began shows
 * whose change it was.
 */
import { CLOSED, group } from "../testing/records";
import { type Filling, withChange, withGroupsKnown } from "./filling";
import { initialForm } from "./formState";

const GARDEN = group(1, { point: { lat: 55.7, lng: 12.5 } });
const HARBOUR = group(2, { point: { lat: 57, lng: 10 } });
const SET = { lat: 56, lng: 11 };

function filling(defaultGroupId?: number, pinFollows = true): Filling {
  const form = initialForm({ defaultGroupId });
  // A null choseGroup means the groups aren't known yet.
  return { form, began: form, choseGroup: null, pinFollows };
}

test("the only group and its place are filled in, and count as no change", () => {
  const known = withGroupsKnown(filling(), [GARDEN]);
  expect(known).toMatchObject({ choseGroup: true, form: { groupIds: [1], point: GARDEN.point } });
  expect(known.began).toEqual(known.form);
  expect(withGroupsKnown(filling(), [])).toEqual(filling());
  expect(withGroupsKnown(filling(), [GARDEN, HARBOUR]).form).toMatchObject({ groupIds: [], point: null });
  expect(withGroupsKnown(filling(2), [GARDEN, HARBOUR])).toMatchObject({
    choseGroup: false,
    form: { groupIds: [2], point: HARBOUR.point },
  });
  // Only once: the user may take the group away again.
  const emptied = withChange(known, { groupIds: [] }, [GARDEN]);
  // toBe demands the same object: choseGroup is already set, so nothing is filled in again.
  expect(withGroupsKnown(emptied, [GARDEN])).toBe(emptied);
});

test("the pin follows the groups until the user sets it", () => {
  const groups = [GARDEN, HARBOUR, CLOSED];
  const began = withGroupsKnown(filling(1), groups);
  const moved = withChange(began, { groupIds: [2] }, groups);
  expect(moved.form.point).toEqual(HARBOUR.point);
  expect(moved.began.point).toEqual(HARBOUR.point);
  // Two groups have no single place, so the pin is cleared.
  expect(withChange(moved, { groupIds: [2, 1] }, groups).form.point).toBeNull();

  const set = withChange(moved, { point: SET }, groups);
  expect(withChange(set, { groupIds: [1] }, groups).form.point).toEqual(SET);
  // An address holds the pin too, even though the point itself still equals the one in began.
  const addressed = withChange(moved, { address: "Havnegade 1" }, groups);
  expect(withChange(addressed, { groupIds: [1] }, groups).form.point).toEqual(HARBOUR.point);
});

test("an unfinished event gets no pin by itself", () => {
  // With pinFollows false, the only group is still chosen, but its place is left out.
  const known = withGroupsKnown(filling(undefined, false), [GARDEN]);
  expect(known.form).toMatchObject({ groupIds: [1], point: null });
  expect(withChange(known, { groupIds: [2] }, [GARDEN, HARBOUR]).form.point).toBeNull();
  // The user has left a group since.
  expect(withGroupsKnown(filling(3, false), [GARDEN, HARBOUR]).form.groupIds).toEqual([]);
});
