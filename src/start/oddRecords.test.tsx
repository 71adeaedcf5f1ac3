/*
 * Draws cards, rows and whole screens of the app from demo records in which one field at a time is
 * missing or holds something odd, and fails if a drawing reports an error. Each entry of ROWS asks
 * the demo's API for samples and hands them to drawn, which takes the fullest, has oddOnes vary
 * it, passes each variant through makeWhole and renders what is left. Errors are gathered from the
 * mocked reportError. The query cache is shared by all the drawings, so it is emptied after each
 * one.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { render } from "@testing-library/react-native";
import type { ReactElement } from "react";
import { makeMutable } from "react-native-reanimated";
import { DeleteAccountScreen } from "@/account/details/DeleteAccountScreen";
import { PendingInvite } from "@/admin/invites/PendingInvite";
import { ListedMember } from "@/admin/members/ListedMember";
import { FlagCard } from "@/admin/moderation/flags/FlagCard";
import { ReportCard } from "@/admin/moderation/reports/ReportCard";
import { WordRow } from "@/admin/moderation/words/WordRow";
import { RequestCard } from "@/admin/requests/RequestCard";
import { GroupSettingsScreen } from "@/admin/settings/GroupSettingsScreen";
import { RulesScreen } from "@/admin/settings/rules/RulesScreen";
import { TabsScreen } from "@/admin/settings/tabs/TabsScreen";
import { createDemo } from "@/demo/createDemo";
import type { BarFrame } from "@/emoji/reactions/barPlacement";
import { EventCard } from "@/events/card/EventCard";
import { EventForm } from "@/events/form/EventForm";
import { EventPage } from "@/events/page/EventPage";
import { RequestRow } from "@/events/review/RequestRow";
import { GroupCard } from "@/groups/directory/GroupCard";
import { DocumentRow } from "@/groups/documents/DocumentRow";
import { MemberRow } from "@/groups/members/MemberRow";
import { SubGroupRow } from "@/groups/subgroups/SubGroupRow";
import { MessageBubble } from "@/messages/conversation/bubble/MessageBubble";
import { ConversationRow } from "@/messages/inbox/ConversationRow";
import { notificationPrefsKey } from "@/notifications/keys";
import { filledNotification } from "@/notifications/list/filled";
import { NotificationItem } from "@/notifications/list/NotificationItem";
import { NotificationSettingsScreen } from "@/notifications/preferences/NotificationSettingsScreen";
import { reportError } from "@/platform/crashReports";
import { AppCard } from "@/posts/card/AppCard";
import { PollCard } from "@/posts/card/PollCard";
import { PostCard } from "@/posts/card/PostCard";
import { groupRulesKey } from "@/posts/keys";
import type { Post } from "@/posts/records";
import { CommentRow } from "@/posts/thread/CommentRow";
import { LinkRow } from "@/profile/invite/LinkRows";
import { OwnProfile } from "@/profile/page/OwnProfile";
import { PersonProfile } from "@/profile/page/PersonProfile";
import { HitRow } from "@/search/HitRow";
import { createApi } from "@/session/api/createApi";
import { makeWhole } from "@/session/api/wholeRecords";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { isRecord } from "@/session/isRecord";
import { GuardedCell } from "@/ui/lists/GuardedCell";

/**
 * A call that is never answered: what a component asks for while it is drawn stays pending, so it
 * shows only what it was given. The name has to begin with mock, since babel-jest moves jest.mock
 * above the imports and refuses factories that use outside variables of other names.
 */
const mockNever = () => new Promise(() => {});
// Whatever method is read from this API is mockNever, so no list of methods has to be kept here.
jest.mock("@/session/api/ApiContext", () => ({ useApi: () => new Proxy({}, { get: () => mockNever }) }));
jest.mock("@/session/api/transport", () => ({ newIdempotencyKey: () => "key" }));
jest.mock("@/platform/crashReports", () => ({ reportError: jest.fn() }));
jest.mock("react-native-webview", () => ({ WebView: () => null }));
jest.mock("@/platform/push", () => ({ readPushPermission: mockNever }));
jest.mock("@/platform/calendar", () => ({}));
jest.mock("@/shell/useShell", () => ({ useShell: () => ({ dockSpace: 0, mitid: {} }), useMe: () => null }));
// No navigator is rendered here, so the hooks answer with fixed values: focus effects don't run,
// no screen counts as focused, and the slug in the address is that of GROUP.
jest.mock("expo-router", () => ({
  router: {},
  Stack: { Screen: () => null },
  useFocusEffect: () => {},
  useIsFocused: () => false,
  useLocalSearchParams: () => ({ slug: "faelleshaven" }),
  useRoute: () => ({}),
  useNavigation: () => ({
    addListener: () => () => {},
    getParent: () => undefined,
    getState: () => null,
    setOptions: () => {},
    setParams: () => {},
  }),
  useRouter: () => ({}),
  useScrollToTop: () => {},
}));

jest.mock("expo-router/react-navigation", () => ({
  ...jest.requireActual("expo-router/react-navigation"),
  usePreventRemove: () => {},
}));

/**
 * The samples come through this API, built on the demo's transport. It is apart from the useApi
 * that components get, which never answers.
 */
const api = createApi(createDemo({ storeShots: false, picture: (name) => name }).transport);

const GROUP = { id: 71, slug: "faelleshaven", name: "Fælleshaven" };

const nothing = () => {};
const open = {
  onOpenPost: nothing,
  onOpenGroup: nothing,
  onOpenProfile: nothing,
  onOpenPath: nothing,
  onOpenWeb: nothing,
  onEdit: nothing,
};
const bubble = {
  onReply: nothing,
  onToggleHeart: nothing,
  onMenu: nothing,
  onBarHover: nothing,
  onBarRelease: nothing,
  onReactions: nothing,
  onQuote: nothing,
  onOpenPath: nothing,
};

/**
 * Four values that can be put in any field, whatever its type, each with the name it bears in a
 * failure. Together with the field left out they make five variants of a field.
 */
const ODD = Object.entries({ null: null, unknown: "noget-nyt", record: {}, nothings: [null] });

/** The record with each text, list or record in turn missing or odd, and so those of the records inside it. */
function* oddOnes<Sample extends object>(record: Sample, levels = 1): Generator<[string, Sample]> {
  // A record { id: 7, name: "Have", tags: [{ label: "x" }] } gives 15 variants: none for id, five
  // each for name and tags, and five for the label inside, such as "tags.label missing".
  for (const [field, value] of Object.entries(record)) {
    if (typeof value === "number" || typeof value === "boolean") continue;
    // A shallow copy, so that the deletion leaves the record whole for the variants after it.
    const without = { ...record };
    Reflect.deleteProperty(without, field);
    yield [`${field} missing`, without];
    for (const [name, odd] of ODD) yield [`${field} ${name}`, { ...record, [field]: odd }];

    // The first of a list stands for all of it: its variants come in a list of one.
    const inside: unknown = Array.isArray(value) ? value[0] : value;
    // At level 0 a record's own fields are still varied, but not those of the records inside it.
    // With the default of 1 the variants reach one record deep.
    if (!isRecord(inside) || levels === 0) continue;
    for (const [name, odd] of oddOnes(inside, levels - 1)) {
      yield [`${field}.${name}`, { ...record, [field]: Array.isArray(value) ? [odd] : odd }];
    }
  }
}

/** Draws the fullest of the samples with all that can be odd about it, and returns what a list would leave out. */
function drawn<Sample extends object>(
  samples: Sample[] | null,
  row: (sample: Sample) => ReactElement,
): string[] {
  // The length as JSON is the measure of fullness: a sample with more filled in offers more to
  // vary. The spread copies the list, since sort works in place.
  const [fullest] = [...(samples ?? [])].sort((a, b) => JSON.stringify(b).length - JSON.stringify(a).length);
  // Without a sample no variant would be drawn, and the empty result would pass the test.
  if (!fullest) throw new Error("No samples");
  const leftOut: string[] = [];
  for (const [name, odd] of oddOnes(fullest)) {
    // Variants share their untouched nested values with the sample, so makeWhole works on a deep
    // copy. It takes a list, and its result is read back from that same list.
    const answered = [structuredClone(odd)];
    makeWhole(answered);
    const [record] = answered;
    // A member who is nobody has nothing to show.
    if (!record) continue;
    // row(record) is called before render: what the callback itself throws ends the test at once,
    // while GuardedCell stands around the components it returns.
    const { unmount } = render(
      <QueryClientProvider client={queryClient}>
        <GuardedCell>{row(record)}</GuardedCell>
      </QueryClientProvider>,
    );
    // splice(0) empties the mock's calls as it reads them, so an error isn't counted again for the
    // next variant. After flat, the first entry is the first argument of the first report; further
    // reports of the same drawing are dropped.
    const [error] = jest.mocked(reportError).mock.calls.splice(0).flat();
    if (error !== undefined) leftOut.push(`${name}: ${String(error)}`);
    unmount();
    // Some rows put their record in this cache, and the next variant must not find it there.
    queryClient.clear();
  }
  return leftOut;
}

async function posts(ofEvents: boolean): Promise<Post[]> {
  const entries = (await api.feed()).data ?? [];
  return entries.map(({ post }) => post).filter(({ event }) => Boolean(event) === ofEvents);
}

/**
 * The keys are the names of the tests. Each value is a function, so its samples are asked for only
 * when its test runs.
 */
const ROWS: Record<string, () => Promise<string[]>> = {
  post: async () => drawn(await posts(false), (post) => <PostCard post={post} showGroup {...open} />),
  "post of an event": async () =>
    drawn(await posts(true), (post) => <PostCard post={post} showGroup {...open} />),
  "what belongs to a post": async () => {
    const appCard = (await api.post(3031)).data?.appCard;
    const polls = (await posts(false)).flatMap((post) => post.polls);
    // A made-up record joins one post's app card with the polls of the posts without an event, so
    // that both are varied in one go. The count is a number and keeps its value in each variant.
    return drawn([{ topLevelCommentCount: 0, appCard, polls }], (post) => (
      <>
        {post.appCard && <AppCard card={post.appCard} postId={1} onOpenPath={nothing} />}
        {post.polls.map((poll) => (
          <PollCard key={poll.id} poll={poll} postId={1} />
        ))}
      </>
    ));
  },
  comment: async () =>
    drawn((await api.comments(3002)).data, (comment) => (
      <CommentRow comment={comment} group={{ id: 1, slug: "haven", name: "Haven" }} {...open} />
    )),
  group: async () =>
    drawn((await api.groups()).data, (group) => (
      <>
        <GroupCard group={group} onPress={nothing} />
        <SubGroupRow subGroup={group} parent={group.slug} onOpen={nothing} />
      </>
    )),
  event: async () =>
    drawn((await api.events()).data, (event) => <EventCard event={event} onPress={nothing} />),
  conversation: async () =>
    drawn((await api.conversations()).data, (one) => (
      <ConversationRow conversation={one} onPress={nothing} />
    )),
  message: async () => {
    const conversations = (await api.conversations()).data ?? [];
    const answers = await Promise.all(conversations.map(({ id }) => api.messages(id)));
    const messages = answers.flatMap(({ data }) => data ?? []);
    return drawn(messages, (message) => (
      <MessageBubble
        message={message}
        pos="single"
        showName
        showAvatar
        highlighted={false}
        barFrame={makeMutable<BarFrame | null>(null)}
        on={bubble}
      />
    ));
  },
  member: async () =>
    drawn((await api.members("faelleshaven")).data, (member) => (
      <MemberRow member={member} onOpen={nothing} />
    )),
  // filledNotification runs within the callback, so it too has to bear each variant without
  // throwing.
  notification: async () =>
    drawn((await api.notifications()).data, (notification) => (
      <NotificationItem
        notification={filledNotification(notification)}
        onOpen={nothing}
        onToggle={nothing}
        onMenu={nothing}
      />
    )),
  "profile of somebody": async () =>
    drawn([(await api.profile(3)).data], (profile) => (
      <PersonProfile person={profile} profile={profile} refresh={mockNever} />
    )),
  "profile of the user": async () =>
    drawn([(await api.profile(1)).data], (profile) => (
      <OwnProfile profile={profile} refresh={mockNever} fade={0} />
    )),
  "link that invites": async () =>
    drawn((await api.myInviteLinks()).data, (link) => <LinkRow link={link} mayInvite />),
  "notification settings": async () =>
    drawn([(await api.notificationPreferences()).data], (account) => {
      // The screen takes no props, and the mocked API never answers, so the record reaches it
      // through the cache.
      queryClient.setQueryData(notificationPrefsKey, account);
      return <NotificationSettingsScreen />;
    }),
  "request to join": async () =>
    drawn((await api.adminMembers(GROUP.slug, { status: "pending" })).data, (member) => (
      <RequestCard slug={GROUP.slug} member={member} />
    )),
  "member, as administrators see them": async () =>
    drawn((await api.adminMembers(GROUP.slug, { status: "all" })).data, (member) => (
      <ListedMember member={member} onOpen={nothing} />
    )),
  "reported post": async () =>
    drawn((await api.flags(GROUP.slug, { status: "all" })).data, (flag) => (
      <FlagCard flag={flag} onJudge={nothing} />
    )),
  "reported messages": async () =>
    drawn((await api.dmReports(GROUP.slug, { status: "all" })).data, (report) => (
      <ReportCard slug={GROUP.slug} report={report} onSettle={nothing} />
    )),
  "banned word": async () =>
    drawn((await api.bannedWords(GROUP.slug)).data, (word) => <WordRow word={word} onRemove={nothing} />),
  invitation: async () =>
    drawn((await api.invites(GROUP.slug)).data, (invite) => (
      <PendingInvite slug={GROUP.slug} invite={invite} />
    )),
  "request to attend": async () =>
    drawn((await api.attendanceRequests(508, "pending")).data, (request) => (
      <RequestRow
        request={request}
        ticked={false}
        deciding={null}
        onTick={nothing}
        onApprove={nothing}
        onDecline={nothing}
      />
    )),
  "account about to be deleted": async () =>
    drawn([(await api.deletionPreview()).data], (preview) => {
      queryClient.setQueryData(["me", "deletionPreview"], preview);
      return <DeleteAccountScreen />;
    }),
  "rule of a group": async () => {
    const { data: group } = await api.group(GROUP.slug);
    return drawn((await api.groupRules(GROUP.slug)).data, (rule) => {
      // Set anew for every variant, since drawn clears the cache after each. The group stays as it
      // was answered; the rule alone is odd.
      queryClient.setQueryData(groupKey(GROUP.slug), group);
      queryClient.setQueryData(groupRulesKey(GROUP.id), [rule]);
      return <RulesScreen slug={GROUP.slug} />;
    });
  },
  "group, as those see it who run it": async () =>
    drawn([(await api.group(GROUP.slug)).data], (group) => {
      queryClient.setQueryData(groupKey(GROUP.slug), group);
      return (
        <>
          <GroupSettingsScreen slug={GROUP.slug} />
          <TabsScreen slug={GROUP.slug} />
        </>
      );
    }),
  "event on its page": async () =>
    drawn([(await api.event(501)).data], (event) => (
      <EventPage event={event} refresh={mockNever} showRequests={false} />
    )),
  "event in its form": async () =>
    drawn([(await api.event(502)).data], (event) => (
      <>
        <EventForm editEvent={event} section="info" />
        <EventForm editEvent={event} section="details" />
        <EventForm editEvent={event} section="groups" />
      </>
    )),
  document: async () =>
    drawn((await api.documents("faelleshaven")).data, (document) => (
      <DocumentRow document={document} showFolder onMenu={nothing} />
    )),
  ...Object.fromEntries(
    (["groups", "posts", "events"] as const).map((types) => [
      `hit among ${types}`,
      async () =>
        drawn((await api.search({ q: "a", types })).data, (hit) => <HitRow hit={hit} onPress={nothing} />),
    ]),
  ),
};

test.each(Object.entries(ROWS))("%s: drawn, whatever one of its fields holds", async (_, draw) => {
  // React tells of each error itself.
  jest.spyOn(console, "error").mockImplementation(nothing);
  // Comparing with an empty list makes a failure show every variant that went wrong, by field and
  // error.
  expect(await draw()).toEqual([]);
});
