/*
 * Checks that clients who hold old copies of a record don't undo one another's changes. For each
 * order of a case's changes, a new demo is made, one client per change reads everything, and only
 * then do the clients write, one after another. Each client after the first therefore works from
 * data that is out of date. The end state is read again through the API and must hold what every
 * change brought. All clients share one query cache, so group and order changes empty and refill
 * it first.
 */
import { updateMe } from "@/account/useUpdateMe";
import { withQuestion } from "@/admin/settings/questions/questionList";
import { withTabVisible } from "@/admin/settings/tabs/toggleableTabs";
import { createEventSender } from "@/events/form/createEventSender";
import { fieldsOf } from "@/events/form/model/body";
import { initialForm, type EventFormState } from "@/events/form/model/formState";
import { patchOf } from "@/events/form/model/patch";
import { publicity } from "@/events/form/model/publicity";
import type { EventSection } from "@/events/form/model/sections";
import { addresses, saveInvitees } from "@/events/invitees/useInviteeList";
import { myGroupsKey } from "@/groups/keys";
import { moveInTree, sameMove, treeOrder } from "@/groups/mine/groupTree";
import { saveOrder } from "@/groups/order/saveOrder";
import { readMyGroups } from "@/groups/queries";
import { updateGroup } from "@/groups/record/useUpdateGroup";
import { emptyLinkDraft } from "@/profile/links/profileLinks";
import { withNewestLinks } from "@/profile/links/withNewestLinks";
import { accountFields, profileDraft, type ProfileDraft } from "@/profile/editor/profileChange";
import { createApi } from "@/session/api/createApi";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { forgetEverything } from "@/session/cache/wipe";
import { changedFields } from "@/ui/forms/changedFields";
import { createDemo } from "./createDemo";

const GROUP = "faelleshaven";
/** One by invitation. */
const EVENT = 509;
const ME = 1;

/** A community that answers at once. */
function openCommunity() {
  // `handle` answers directly, without the delays of the demo's transport, so hundreds of rounds
  // need no timers.
  const { handle } = createDemo({ storeShots: false });
  return createApi({
    // The clone cuts an answer off from the demo's own records. Without it, a later write could
    // show up in what a client has already read, and that client would no longer be out of date.
    request: async ({ method, path, query = {}, body }) =>
      structuredClone(handle({ method, path, query, body: body as Record<string, unknown> })),
    upload: jest.fn(),
    uploadVideo: jest.fn(),
  });
}

/** Reads everything, and gives what somebody can do who has seen nothing since. */
async function openClient(api: ReturnType<typeof openCommunity>) {
  const [mine, { data: group }, { data: event }, { data: list }, { data: profile }] = await Promise.all([
    readMyGroups(api),
    api.group(GROUP),
    api.event(EVENT),
    api.eventInvitees(EVENT),
    api.profile(ME),
  ]);
  // The cache may still hold what another client left there. It is emptied and given the group as
  // this client first read it, so that an update which looks there finds the old record and not a
  // newer one.
  const inOldGroup = (change: Parameters<typeof updateGroup>[2]) => {
    forgetEverything();
    queryClient.setQueryData(groupKey(GROUP), group);
    return updateGroup(api, GROUP, change);
  };
  const editEvent = (section: EventSection, change: (form: EventFormState) => Partial<EventFormState>) => {
    // The form begins from the event as first read, and the patch is worked out against that same
    // event, not against the one the demo holds by now.
    const began = initialForm({ editEvent: event });
    const form = { ...began, ...change(began) };
    const shown = publicity(form, [], "unreadable", event);
    const patch = patchOf(fieldsOf(form, shown, event), form, shown, event, [], section);
    return createEventSender(api).update(event, patch, null);
  };
  // Both the wanted list and the list it began from are handed to `saveInvitees`. The wanted list
  // alone couldn't tell an address that somebody else has added from one that was taken out here.
  const invited = addresses(list);
  const draft = profileDraft(profile);
  const client = {
    hideTab: (tab: "medier" | "dokumenter") =>
      inOldGroup(({ hiddenTabs }) => ({ hiddenTabs: withTabVisible(hiddenTabs, tab, false) })),
    askApplicants: (question: string) =>
      inOldGroup(({ applicationQuestions }) => ({
        applicationQuestions: withQuestion(applicationQuestions ?? [], [], question, true).questions,
      })),
    nameEvent: (title: string) => editEvent("info", () => ({ title })),
    explain: (question: string) =>
      editEvent("details", ({ faq }) => ({
        faq: [...faq, { key: question, question, answer: { text: "Ja", mentions: [] } }],
      })),
    invite: (email: string) => saveInvitees(api, EVENT, [...invited, email], [invited]),
    // `from` and `to` are places in the old tree order, counted from 0, whatever other clients
    // have moved since.
    moveGroup: (from: number, to: number) => {
      forgetEverything();
      queryClient.setQueryData(myGroupsKey, mine);
      const order = treeOrder(mine);
      const [move, moving] = [moveInTree(order, from, to), order[from]];
      // A place outside the order gives an undefined entry. Throwing makes the case fail here,
      // where it would otherwise go on without a move.
      if (!move || !moving) throw new Error("There is no such move");
      return saveOrder(api, sameMove(move, moving));
    },
    introduce: async (change: Partial<ProfileDraft>) => {
      // Edits are measured from this client's own first draft, not from the profile as it is now.
      // The same starting point goes along to `withNewestLinks`.
      const before = accountFields(draft);
      const edits = changedFields(before, accountFields({ ...draft, ...change }));
      await updateMe(api, ME, await withNewestLinks(api, ME, edits, [before]), () => {});
    },
    // Gives the whole old list with one link more. When two clients each add a link, neither list
    // has the other's, which is what the profile case puts to the test.
    addLink: (url: string) => client.introduce({ links: [...draft.links, { ...emptyLinkDraft(), url }] }),
  };
  return client;
}

type Client = Awaited<ReturnType<typeof openClient>>;

/**
 * Each item in turn goes first, followed by every order of the others: two items give 2 orders,
 * four give 24 and five give 120. Items are told apart by identity, so one that stood in the list
 * twice would drop out of the rest altogether.
 */
function ordersOf<Item>(items: readonly Item[]): Item[][] {
  // One empty order, not none: with an empty list here, `flatMap` would have nothing to build on
  // and every result would be empty.
  if (items.length === 0) return [[]];
  return items.flatMap((first) =>
    ordersOf(items.filter((item) => item !== first)).map((rest) => [first, ...rest]),
  );
}

const { arrayContaining, objectContaining } = expect;

// Each case has a name, its changes and a part of the end state. `arrayContaining` leaves the
// sequence open, since it may depend on who wrote first. The groups are an exact list, because
// there the sequence is the result.
test.each<[string, ((client: Client) => Promise<unknown>)[], object]>([
  [
    "a group's settings",
    [
      (client) => client.hideTab("medier"),
      (client) => client.hideTab("dokumenter"),
      (client) => client.askApplicants("Hvor bor du?"),
      (client) => client.askApplicants("Kan du grave?"),
    ],
    {
      group: objectContaining({
        hiddenTabs: arrayContaining(["medier", "dokumenter"]),
        applicationQuestions: arrayContaining(["Hvor bor du?", "Kan du grave?"]),
      }),
    },
  ],
  [
    "an event",
    [
      (client) => client.nameEvent("AFLYST"),
      (client) => client.explain("Er der kaffe?"),
      (client) => client.explain("Er der kage?"),
      (client) => client.invite("bo@kavro.example"),
      (client) => client.invite("eva@kavro.example"),
    ],
    {
      event: objectContaining({
        title: "AFLYST",
        faq: arrayContaining(
          ["Er der kaffe?", "Er der kage?"].map((question) => objectContaining({ question })),
        ),
      }),
      invited: arrayContaining(["lone@kavro.example", "bo@kavro.example", "eva@kavro.example"]),
    },
  ],
  [
    "a profile",
    [
      (client) => client.introduce({ bio: "Gror alt" }),
      (client) => client.introduce({ firstNames: "Maja Marie" }),
      (client) => client.introduce({ place: "land:gl" }),
      (client) => client.addLink("haven.example"),
      (client) => client.addLink("gaarden.example"),
    ],
    {
      profile: objectContaining({
        bioText: "Gror alt",
        firstName: "Maja Marie",
        baseLocation: "land:gl",
        links: arrayContaining(
          ["https://haven.example/", "https://gaarden.example/"].map((url) => objectContaining({ url })),
        ),
      }),
    },
  ],
  [
    "the order of somebody's groups",
    [(client) => client.moveGroup(1, 0), (client) => client.moveGroup(2, 1)],
    { groups: ["Cykelværkstedet", "Fælleshaven", "Planteudvalget"] },
  ],
])(
  "%s keeps what each client has changed of an old record, in whatever order",
  async (_, changes, expected) => {
    // Each order gets its own community, so no round sees what an earlier one wrote.
    for (const order of ordersOf(changes)) {
      const api = openCommunity();
      // All clients must have read before the first change is made. One opened inside the loop
      // below would already know the earlier changes.
      const clients = await Promise.all(order.map(() => openClient(api)));
      // Changes wait for one another, as two at once would overwrite each other's records in the
      // shared cache.
      for (const [index, change] of order.entries()) {
        const [client] = clients.slice(index);
        if (client) await change(client);
      }
      expect({
        group: (await api.group(GROUP)).data,
        event: (await api.event(EVENT)).data,
        invited: addresses((await api.eventInvitees(EVENT)).data),
        profile: (await api.profile(ME)).data,
        groups: (await readMyGroups(api)).map(({ name }) => name),
      }).toMatchObject(expected);
    }
  },
);
