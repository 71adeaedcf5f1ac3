/*
 * Tests how a new link is recovered when the answer to its request is lost. `makingInviteLink`
 * runs against a small server in memory, driven by `createSendOnce` as in the app.
 */
import { ApiError } from "@/session/api/ApiError";
import { createSendOnce } from "@/session/api/sendOnce";
import type { NewInviteLink, PersonalInviteLink } from "../records";
import { makingInviteLink } from "./makingInviteLink";

const HOUR_MS = 60 * 60_000;
const GROUPS = [71, 73].map((id) => ({ id, slug: `g${id}`, name: `Gruppe ${id}` }));

/** A server that makes one link for each key, and loses the answers to the first so many requests. */
function server(lost: number) {
  const made = new Map<string, PersonalInviteLink>();
  const state = { listed: [] as PersonalInviteLink[], canBeRead: true };
  const link = (label: string | null, ageMs = 0): PersonalInviteLink => ({
    id: 900 + made.size + state.listed.length,
    label,
    groups: GROUPS,
    signupCount: 0,
    notifySignups: true,
    createdAt: new Date(Date.now() - ageMs).toISOString(),
  });
  const making = makingInviteLink({
    // A key seen before gives the same link and adds nothing to the list. The link is stored
    // before the answer is lost, so it exists although the caller gets an error.
    async createMyInviteLink({ label }, key = "") {
      const one = made.get(key) ?? link(label ?? null);
      if (!made.has(key)) state.listed = [one, ...state.listed];
      made.set(key, one);
      if (lost-- > 0) throw new ApiError(0, "no answer");
      return { data: one, meta: {} };
    },
    async myInviteLinks() {
      if (!state.canBeRead) throw new ApiError(0, "no network");
      return { data: state.listed, meta: {} };
    },
    async myInviteLinkUrl(id) {
      if (!state.listed.some((one) => one.id === id)) throw new ApiError(404, null);
      return { data: { url: "" }, meta: {} };
    },
  });
  return { making, made, state, link };
}

test("a link whose answer was lost is found among those made since", async () => {
  const { making, state, link } = server(1);
  // Two near misses: the old link has the right groups but was made an hour ago, and the new one
  // has a label that wasn't asked for. The ids are asked for in reverse, so their order mustn't
  // matter.
  const [old, other] = [link(null, HOUR_MS), link("Koret")];
  state.listed = [other, old];
  const found = await createSendOnce<NewInviteLink, PersonalInviteLink>()({ groupIds: [73, 71] }, making);
  expect(state.listed).toEqual([found, other, old]);
});

test("one that was deactivated since isn't handed out again", async () => {
  const { making, made, state } = server(1);
  const send = createSendOnce<NewInviteLink, PersonalInviteLink>();
  // With the list unreadable too, the lost link can't be looked for, and the first attempt has to
  // fail.
  state.canBeRead = false;
  await expect(send({ groupIds: [71, 73] }, making)).rejects.toMatchObject({ status: 0 });
  state.canBeRead = true;
  state.listed = [];
  const anew = await send({ groupIds: [71, 73] }, making);
  // For the old key the server would give the deactivated link again, so two keys in `made` show
  // that another was used.
  expect([made.size, state.listed]).toEqual([2, [anew]]);
});
