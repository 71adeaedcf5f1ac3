/*
 * Checks the facade that `createApi` builds, over three fake transports, so no network is
 * involved. One table pairs operations with the request that each must send; a single test walks
 * through it and also finds operations that have no row. The other tests look at what comes back:
 * envelopes, refusals, the remembered description of the server, and the choice between the plain
 * and the resumable path for videos. The fakes are shared and reset before each test, whereas a
 * facade keeps what it has learnt, so tests that depend on that memory build their own.
 */
import type { EventBody } from "@/events/records";
import type { NewPost } from "@/posts/records";
import { ApiError } from "./ApiError";
import { createApi, type Api } from "./createApi";
import type { ApiRequest, LocalFile, ServerMeta, TransportResponse } from "./records";
import { withQuery } from "./transport";

// Pauses between attempts end at once, so a test with several 503 answers needn't sit them out.
// Jest lifts this call above the imports, which is why the fake is in place before `createApi`
// loads.
jest.mock("./uploads/wait", () => ({ wait: async () => {} }));

/**
 * Typed with its argument because the table test reads the sent request back from it. The two
 * upload fakes are judged by their answers alone.
 */
const request = jest.fn<Promise<TransportResponse>, [ApiRequest]>();
/**
 * Stands for the plain path. Its answer carries id 1 and that of `uploadVideo` id 2, so the id of
 * a finished upload tells which path was taken.
 */
const upload = jest.fn<Promise<TransportResponse>, []>();
const uploadVideo = jest.fn<Promise<TransportResponse>, []>();
beforeEach(() => {
  // `mockReset` also drops one-time answers that an earlier test queued and never used;
  // `mockClear` would leave them for the next test. The default is a success without a body, so a
  // test that needs data must queue its own answer.
  request.mockReset().mockResolvedValue({ status: 204, body: null });
  upload.mockReset().mockResolvedValue({ status: 201, body: { data: { id: 1 } } });
  uploadVideo.mockReset().mockResolvedValue({ status: 201, body: { data: { id: 2 } } });
});

/**
 * Gives a facade that has not yet asked what the server can do. The fakes behind it stay the same,
 * so their call counts cover every facade made in a test.
 */
const newApi = () => createApi({ request, upload, uploadVideo });
/**
 * Shared by the tests that don't depend on remembered server data. `beforeEach` resets the fakes
 * but not this object.
 */
const api = newApi();

/**
 * The bodies below are compared whole with what is sent, so a field that an operation dropped,
 * added or renamed would show up.
 */
const post: NewPost = {
  bodyMarkdown: "Hej",
  title: null,
  attachments: [{ uploadId: 3 }],
  isAnonymous: false,
  dismissedLinkPreviewUrl: null,
};
/**
 * Serves both `createComment` and `updatePost`, which send it unchanged.
 */
const comment = { bodyMarkdown: "Hej", attachments: [] };
const event: EventBody = {
  title: "Fest",
  description: null,
  faq: [],
  location: null,
  locationUrl: null,
  startsAt: "2025-06-01T10:00:00Z",
  endsAt: null,
  capacity: null,
  isPublic: false,
  isPrivate: true,
  openSignup: false,
  signupGroupId: null,
  hostGroupId: null,
  groupIds: [1],
  inviteOnly: false,
};
/**
 * Without `as const` the audience and the privacy level would widen to plain strings, which a type
 * made of fixed names doesn't accept.
 */
const group = {
  name: "G",
  description: null,
  audience: "open",
  privacyLevel: "public_group",
  parentGroupId: 4,
} as const;
const override = {
  muted: true,
  postsOverride: null,
  commentsOverride: null,
  eventsOverride: null,
  digestOverride: null,
  aboutMeOverride: null,
  pushOverride: null,
  emailOverride: null,
};
const report = { userId: 2, groupId: null, reason: null, block: true };
/**
 * Passed bare to `requestDataExport`, which must wrap it: the body on the wire is `{ include }`.
 * The report above goes out as it is.
 */
const include = { images: true, videos: false, files: true, videoOriginals: false };

/** What each operation sends: method and address, the body, and the caller's own idempotency key. */
const WIRE: [(api: Api) => Promise<unknown>, string, unknown?, string?][] = [
  [(a) => a.feed(), "GET /feed"],
  [
    (a) => a.feed({ sort: "popular", cursor: "c", ifChanged: "s" }),
    "GET /feed?sort=popular&cursor=c&ifChanged=s",
  ],
  [(a) => a.group("by/en ø"), "GET /groups/by%2Fen%20%C3%B8"],
  [(a) => a.groupPosts(7, { cursor: "c" }), "GET /groups/7/posts?cursor=c"],
  [(a) => a.post(1, { ifChanged: "s" }), "GET /posts/1?ifChanged=s"],
  [(a) => a.comments(1, { cursor: "c" }), "GET /posts/1/comments?depth=all&limit=100&cursor=c"],
  [(a) => a.eventPosts(2), "GET /events/2/posts"],
  [
    (a) => a.createEventPost(2, { bodyMarkdown: "x" }, "k"),
    "POST /events/2/posts",
    { bodyMarkdown: "x" },
    "k",
  ],
  [(a) => a.setReaction(1, "👍"), "PUT /posts/1/reaction", { emoji: "👍" }],
  [(a) => a.removeReaction(1, "👍"), "DELETE /posts/1/reaction?emoji=%F0%9F%91%8D"],
  [(a) => a.postReactors(1), "GET /posts/1/reactions?limit=100"],
  [(a) => a.vote(1, 2, ["a"]), "PUT /posts/1/polls/2/vote", { optionDigests: ["a"] }],
  [(a) => a.unvote(1, 2), "DELETE /posts/1/polls/2/vote"],
  [(a) => a.pressCardAction(1, "a/b"), "POST /posts/1/card/actions/a%2Fb"],
  [(a) => a.deletePost(1, null), "DELETE /posts/1"],
  [(a) => a.deletePost(1, 5), "DELETE /posts/1?ruleId=5"],
  [(a) => a.hidePost(1, null), "POST /posts/1/hide", { reason: null, ruleId: null }],
  [(a) => a.unhidePost(1), "POST /posts/1/unhide", { reason: null }],
  [(a) => a.pinPost(1), "POST /posts/1/pin"],
  [(a) => a.unpinPost(1), "POST /posts/1/unpin"],
  [(a) => a.setPostPublic(1, true), "POST /posts/1/make-public"],
  [(a) => a.setPostPublic(1, false), "POST /posts/1/make-private"],
  [(a) => a.flagPost(1, "spam", 5), "POST /posts/1/flags", { reason: "spam", ruleId: 5 }],
  [(a) => a.groupRules(7), "GET /groups/7/rules?limit=50"],
  [(a) => a.createComment(1, comment, "k"), "POST /posts/1/comments", comment, "k"],
  [(a) => a.createPost("g", post, "k"), "POST /groups/g/posts", post, "k"],
  [(a) => a.updatePost(1, comment), "PATCH /posts/1", comment],
  [(a) => a.membersToMention("g", ""), "GET /groups/g/members?limit=6"],
  [(a) => a.membersToMention("g", "an"), "GET /groups/g/members?q=an&limit=6"],
  [(a) => a.linkPreview("https://a.dk/?b"), "GET /link-previews?url=https%3A%2F%2Fa.dk%2F%3Fb"],
  [(a) => a.youtubeVideo("a-b"), "GET /link-previews/youtube/a-b"],
  [(a) => a.markPostsRead([{ id: 1, seenAt: "t" }]), "POST /posts/read", { marks: [{ id: 1, seenAt: "t" }] }],

  [(a) => a.news(["dr", "tv2"], "c"), "GET /news?sources=dr%2Ctv2&cursor=c"],
  [(a) => a.newsSources(), "GET /news/sources?limit=100"],
  [(a) => a.newsPrefs(), "GET /news/prefs"],
  [
    (a) => a.updateNewsPrefs({ kommuner: [], mutedSourceIds: ["dr"] }),
    "PUT /news/prefs",
    { kommuner: [], mutedSourceIds: ["dr"] },
  ],
  [(a) => a.setExperiment("news", true), "PUT /me/experiments/news", { enabled: true }],

  [(a) => a.activeMembers("g"), "GET /groups/g/members?status=active&limit=8"],
  [
    (a) => a.activeMembers("g", { role: "admin", limit: 20, includeInherited: "true" }),
    "GET /groups/g/members?status=active&limit=20&role=admin&includeInherited=true",
  ],
  [(a) => a.members("g", { q: "an" }), "GET /groups/g/members?includeInherited=true&q=an"],
  [(a) => a.groupBotMember("g"), "GET /groups/g/members?bots=only&limit=1"],
  [(a) => a.joinGroup("g"), "PUT /groups/g/membership", {}],
  [(a) => a.joinGroup("g", { Q: "A" }), "PUT /groups/g/membership", { applicationAnswers: { Q: "A" } }],
  [(a) => a.leavePreview("g"), "GET /groups/g/membership/leave-preview"],
  [(a) => a.leaveGroup("g"), "DELETE /groups/g/membership"],
  [(a) => a.updateMembership("g", { hasVisited: true }), "PATCH /groups/g/membership", { hasVisited: true }],
  [(a) => a.groupChat("g"), "GET /groups/g/chat"],
  [(a) => a.createGroupChat("g"), "PUT /groups/g/chat"],
  [(a) => a.inviteLink("g"), "GET /groups/g/invite-link"],
  [(a) => a.createInviteLink("g"), "POST /groups/g/invite-link"],
  [(a) => a.inviteLinkUrl(3), "POST /invite-links/3/link"],
  [(a) => a.notificationPreferences(), "GET /me/notification-preferences"],
  [(a) => a.setGroupNotifications("g", override), "PUT /me/notification-preferences/groups/g", override],
  [(a) => a.clearGroupNotifications(7), "DELETE /me/notification-preferences/groups/7"],
  [(a) => a.welcome(), "GET /me/welcome"],
  [(a) => a.welcomeSeen(), "POST /me/welcome/seen"],
  [(a) => a.anyOfMyGroups(), "GET /groups?member=me&limit=1"],
  [(a) => a.event(2), "GET /events/2"],
  [(a) => a.attachments("g", "c"), "GET /groups/g/attachments?cursor=c"],
  [(a) => a.subGroups("a b", { q: "x" }), "GET /groups?parent=a%20b&sort=newest&limit=24&q=x"],
  [(a) => a.groupEmojis("g"), "GET /groups/g/emojis?limit=100"],
  [(a) => a.shortcode("g", "å"), "GET /groups/g/emojis/%C3%A5"],
  [
    (a) => a.createEmoji("g", { uploadId: 1, shortcode: "s" }),
    "POST /groups/g/emojis",
    { uploadId: 1, shortcode: "s" },
  ],
  [(a) => a.deleteEmoji("g", "s"), "DELETE /groups/g/emojis/s"],
  [(a) => a.updateGroup("g", { coverImageUploadId: 1 }), "PATCH /groups/g", { coverImageUploadId: 1 }],

  [
    (a) => a.groups({ member: "me", sort: "personal", limit: 100 }),
    "GET /groups?limit=100&member=me&sort=personal",
  ],
  [(a) => a.nearGroups(), "GET /groups/near"],
  [(a) => a.nearGroups(true), "GET /groups/near?public=true"],
  [(a) => a.groupCount({ q: "", public: "true" }), "GET /group-count?public=true"],
  [(a) => a.setGroupOrder([2, 1]), "PUT /me/group-order", { groupIds: [2, 1] }],

  [(a) => a.documents("g"), "GET /groups/g/documents?limit=100"],
  [(a) => a.documents("g", { folderId: null }), "GET /groups/g/documents?limit=100&folderId="],
  [
    (a) => a.documents("g", { folderId: 4, cursor: "c" }),
    "GET /groups/g/documents?limit=100&folderId=4&cursor=c",
  ],
  [(a) => a.documents("g", { q: "x".repeat(250) }), `GET /groups/g/documents?limit=100&q=${"x".repeat(200)}`],
  [(a) => a.documentFolders("g"), "GET /groups/g/documents/folders"],
  [
    (a) => a.createDocument("g", { uploadId: 1, folderId: null }),
    "POST /groups/g/documents",
    { uploadId: 1, folderId: null },
  ],
  [(a) => a.document(3), "GET /documents/3"],
  [(a) => a.deleteDocument(3), "DELETE /documents/3"],

  [(a) => a.events(), "GET /events"],
  [
    (a) => a.events({ group: "g", past: true, attending: true, limit: 3 }),
    "GET /events?group=g&past=true&attending=me&limit=3",
  ],
  [(a) => a.events({ past: false, attending: false }), "GET /events"],
  [(a) => a.createEvent(event, "k"), "POST /events", event, "k"],
  [(a) => a.updateEvent(2, { coverUploadId: 1 }), "PATCH /events/2", { coverUploadId: 1 }],
  [(a) => a.deleteEvent(2), "DELETE /events/2"],
  [(a) => a.muteEvent(2, true), "PUT /events/2/mute"],
  [(a) => a.muteEvent(2, false), "DELETE /events/2/mute"],
  [(a) => a.eventHostGroups(2), "GET /events/2/host-groups"],
  [(a) => a.setEventEditor(2, 5, true), "PUT /events/2/editors/5"],
  [(a) => a.setEventEditor(2, 5, false), "DELETE /events/2/editors/5"],
  [(a) => a.rsvp(2, "going"), "PUT /events/2/rsvp", { status: "going" }],
  [(a) => a.rsvp(2, null), "DELETE /events/2/rsvp"],
  [(a) => a.eventRsvps(2, "going"), "GET /events/2/rsvps?status=going"],
  [(a) => a.requestAttendance(2, null), "PUT /events/2/attendance-request", { note: null }],
  [(a) => a.withdrawAttendanceRequest(2), "DELETE /events/2/attendance-request"],
  [
    (a) => a.attendanceRequests(2, "pending", "c"),
    "GET /events/2/attendance-requests?status=pending&cursor=c",
  ],
  [
    (a) => a.decideAttendance(2, { userIds: [5], decision: "approve" }),
    "POST /events/2/attendance-requests/decisions",
    { userIds: [5], decision: "approve" },
  ],
  [(a) => a.eventInvitees(2), "GET /events/2/invitees"],
  [(a) => a.saveEventInvitees(2, ["a@b.dk"]), "PUT /events/2/invitees", { emails: ["a@b.dk"] }],

  [
    (a) => a.adminMembers("g", { status: "all", q: "" }),
    "GET /groups/g/members?limit=30&bots=include&status=all",
  ],
  [(a) => a.member("g", 5), "GET /groups/g/members/5"],
  [(a) => a.approve("g", 5), "POST /groups/g/members/5/approve"],
  [(a) => a.reject("g", 5), "POST /groups/g/members/5/reject", { reason: null }],
  [(a) => a.ban("g", 5, "r", 7), "POST /groups/g/members/5/ban", { reason: "r", untilDays: 7 }],
  [(a) => a.liftSuspension("g", 5), "DELETE /groups/g/members/5/suspension"],
  [(a) => a.expel("g", 5, "r"), "POST /groups/g/members/5/expel", { reason: "r" }],
  [(a) => a.removalPreview("g", 5), "GET /groups/g/members/5/removal-preview"],
  [(a) => a.setRole("g", 5, "moderator"), "PATCH /groups/g/members/5", { role: "moderator" }],
  [(a) => a.flags("g", { status: "pending" }), "GET /groups/g/flags?limit=20&status=pending"],
  [(a) => a.dismissFlag(3, null), "POST /flags/3/dismiss", { note: null }],
  [(a) => a.hideFlagged(3, "n", 1), "POST /flags/3/hide-post", { note: "n", ruleId: 1 }],
  [(a) => a.deleteFlagged(3, "n", null), "POST /flags/3/delete-post", { note: "n", ruleId: null }],
  [(a) => a.bannedWords("g"), "GET /groups/g/banned-words?limit=100"],
  [(a) => a.addBannedWord("g", "w", "k"), "POST /groups/g/banned-words", { word: "w" }, "k"],
  [(a) => a.removeBannedWord("g", 3), "DELETE /groups/g/banned-words/3"],
  [(a) => a.dmReports("g", { status: "all" }), "GET /groups/g/dm-reports?limit=20&status=all"],
  [
    (a) => a.resolveDmReport("g", 3, "handled", null),
    "PATCH /groups/g/dm-reports/3",
    { status: "handled", note: null },
  ],
  [(a) => a.invites("g", { cursor: "c" }), "GET /groups/g/invites?limit=30&cursor=c"],
  [(a) => a.invite("g", { email: "a@b.dk" }), "POST /groups/g/invites", { email: "a@b.dk" }],
  [(a) => a.inviteUrl(3), "POST /invites/3/link"],
  [(a) => a.resendInvite(3), "POST /invites/3/resend"],
  [(a) => a.revokeInvite(3), "DELETE /invites/3"],
  [(a) => a.revokeInviteLink(3), "DELETE /invite-links/3"],
  [(a) => a.groupBot("g"), "GET /groups/g/bot"],

  [(a) => a.createGroup(group, "k"), "POST /groups", group, "k"],
  [(a) => a.deleteGroup("g"), "DELETE /groups/g"],
  [
    (a) => a.createRule("g", { title: "t", body: null }, "k"),
    "POST /groups/g/rules",
    { title: "t", body: null },
    "k",
  ],
  [(a) => a.updateRule("g", 3, { position: 1 }), "PATCH /groups/g/rules/3", { position: 1 }],
  [(a) => a.deleteRule("g", 3), "DELETE /groups/g/rules/3"],
  [(a) => a.audiencePreview("g"), "GET /groups/g/audience-preview?audience=members_only"],
  [(a) => a.moveTargets("g", "x"), "GET /groups/g/move-targets?q=x"],
  [
    (a) => a.movePreview("g", { parentGroupId: null, privacyLevel: "secret_group" }),
    "GET /groups/g/move-preview?privacyLevel=secret_group",
  ],
  [(a) => a.moveGroup("g", { parentGroupId: 4 }, "k"), "POST /groups/g/move", { parentGroupId: 4 }, "k"],

  [(a) => a.notifications(), "GET /notifications"],
  [(a) => a.notifications({ unreadOnly: "true" }), "GET /notifications?unreadOnly=true"],
  [(a) => a.notification(3), "GET /notifications/3"],
  [(a) => a.markNotificationsRead({ all: true }), "POST /notifications/read", { all: true }],
  [(a) => a.markNotificationsUnread([3]), "POST /notifications/unread", { ids: [3] }],
  [(a) => a.deleteNotifications([3]), "POST /notifications/delete", { ids: [3] }],

  [(a) => a.profile(5), "GET /users/5"],
  [(a) => a.updateMe({ avatarUploadId: 1 }), "PATCH /me", { avatarUploadId: 1 }],
  [(a) => a.block(5), "PUT /me/blocks/5"],
  [(a) => a.unblock(5), "DELETE /me/blocks/5"],
  [(a) => a.sendFeedback({ voiceUploadId: 1 }), "POST /feedback", { voiceUploadId: 1 }],
  [(a) => a.myInviteLinks(), "GET /me/invite-links"],
  [(a) => a.createMyInviteLink({ groupIds: [1] }), "POST /me/invite-links", { groupIds: [1] }],
  [(a) => a.myInviteLinkUrl(3), "POST /me/invite-links/3/link"],
  [(a) => a.setMyInviteLinkNotify(3, false), "PATCH /me/invite-links/3", { notifySignups: false }],
  [(a) => a.deactivateMyInviteLink(3), "DELETE /me/invite-links/3"],

  [(a) => a.search({ q: "x", inGroup: 7 }), "GET /search?limit=20&q=x&inGroup=7"],

  [
    (a) => a.updateNotificationPreferences({ pushPosts: true }),
    "PATCH /me/notification-preferences",
    { pushPosts: true },
  ],
  [(a) => a.requestAccountCode(), "POST /me/account-code"],
  [
    (a) => a.changePassword({ emailCode: "1" }, "new"),
    "POST /me/password",
    { emailCode: "1", newPassword: "new" },
  ],
  [
    (a) => a.requestEmailChange("a@b.dk", { currentPassword: "p" }),
    "POST /me/email-change",
    { email: "a@b.dk", currentPassword: "p" },
  ],
  [(a) => a.confirmEmailChange("1"), "POST /me/email-change/confirm", { code: "1" }],
  [(a) => a.deletionPreview(), "GET /me/deletion-preview"],
  [(a) => a.deleteAccount({ currentPassword: "p" }), "DELETE /me", { currentPassword: "p" }],
  [(a) => a.dataExports(), "GET /me/data-exports"],
  [(a) => a.requestDataExport(include), "POST /me/data-exports", { include }],
  [(a) => a.startMitidAppFlow(), "POST /me/identity-verification/app-flow", {}],
  [
    (a) => a.completeMitidAppFlow("c", "s"),
    "POST /me/identity-verification/app-flow/complete",
    { code: "c", state: "s" },
  ],
  [(a) => a.removeIdentityVerification(), "DELETE /me/identity-verification"],

  [(a) => a.conversations(), "GET /conversations?limit=50"],
  [(a) => a.conversations({ unreadOnly: "true", limit: 20 }), "GET /conversations?limit=20&unreadOnly=true"],
  [(a) => a.conversation(9), "GET /conversations/9"],
  [
    (a) => a.createConversation([5], "Hej"),
    "POST /conversations",
    { recipientUserIds: [5], bodyMarkdown: "Hej" },
  ],
  [(a) => a.conversationsWith([5, 6]), "GET /conversations/with?userIds=5,6"],
  [(a) => a.rename(9, null), "PATCH /conversations/9", { name: null }],
  [(a) => a.addParticipants(9, [5]), "POST /conversations/9/participants", { userIds: [5] }],
  [(a) => a.setMuted(9, true), "PATCH /conversations/9/participation", { muted: true }],
  [(a) => a.accept(9), "POST /conversations/9/accept"],
  [(a) => a.decline(9), "POST /conversations/9/decline"],
  [(a) => a.leave(9), "POST /conversations/9/leave"],
  [(a) => a.rejoin(9), "POST /conversations/9/rejoin"],
  [(a) => a.markRead(9, null), "POST /conversations/9/read", { throughMessageId: null }],
  [(a) => a.markUnread(9), "POST /conversations/9/unread"],
  [(a) => a.markUnread(9, 3), "POST /conversations/9/unread", { fromMessageId: 3 }],
  [(a) => a.reportTargets(9, 5), "GET /conversations/9/report-targets?userId=5"],
  [(a) => a.report(9, report), "POST /conversations/9/reports", report],
  [(a) => a.messages(9, { limit: 40, before: 3 }), "GET /conversations/9/messages?limit=40&before=3"],
  [(a) => a.send(9, "Hej"), "POST /conversations/9/messages", { bodyMarkdown: "Hej" }],
  [
    (a) => a.send(9, "Hej", 3, [1], "k"),
    "POST /conversations/9/messages",
    { bodyMarkdown: "Hej", replyToMessageId: 3, attachments: [{ uploadId: 1 }] },
    "k",
  ],
  [(a) => a.edit(3, "Hov"), "PATCH /messages/3", { bodyMarkdown: "Hov" }],
  [(a) => a.remove(3), "DELETE /messages/3"],
  [(a) => a.react(3, "👍"), "PUT /messages/3/reactions/%F0%9F%91%8D"],
  [(a) => a.unreact(3, "👍"), "DELETE /messages/3/reactions/%F0%9F%91%8D"],
  [(a) => a.reactors(3), "GET /messages/3/reactions?limit=100"],
  [(a) => a.searchRecipients("an"), "GET /users?q=an&messageableBy=me&limit=30"],
  [
    (a) => a.searchRecipients("", "g", true),
    "GET /users?inGroup=g&messageableBy=me&includeSelf=true&limit=100",
  ],
  [(a) => a.user(5), "GET /users/5"],
  [(a) => a.messaging(5), "GET /users/5/messaging"],
  [(a) => a.postParticipants(1), "GET /posts/1/participants"],
  [(a) => a.groupEmojis(7), "GET /groups/7/emojis?limit=100"],
  [(a) => a.emojiFrequencies([]), "GET /me/emoji-frequencies?limit=24"],
  [(a) => a.emojiFrequencies([1, 2]), "GET /me/emoji-frequencies?limit=24&groups=1%2C2"],
];

// Runs all rows in one test, since the check for forgotten operations at the end needs the names
// gathered from every row. The first row that differs therefore ends the test and hides the ones
// after it.
it("sends every operation in its form", async () => {
  // Data must be present here: with the empty 204 from `beforeEach`, operations such as `send` and
  // `profile` would raise, and the loop would stop there.
  request.mockResolvedValue({ status: 200, body: { data: {}, meta: {} } });
  const called = new Set<string>();
  // Notes the name of each operation as a row reaches for it, then hands over the real one. The
  // rows therefore need no separate list of names that could fall behind.
  const watched = new Proxy(api, {
    get(target, name, receiver) {
      called.add(String(name));
      return Reflect.get(target, name, receiver);
    },
  });
  // Rows run one at a time, because the request is read from the last call of a shared fake; run
  // side by side, they would read each other's.
  for (const [operation, wire, body, key] of WIRE) {
    await operation(watched);
    // The fallback matters only when nothing has been sent at all: the comparison then fails with
    // a readable difference instead of a TypeError. An operation that sent nothing later in the
    // loop would show the request of the row before it, and fail on the address.
    const { method, path, query, body: sentBody, idempotencyKey } = request.mock.lastCall?.[0] ?? {};
    // The address is put together by the real `withQuery`, so rows also pin down escaping and
    // omission. An empty `q` disappears, `["dr", "tv2"]` becomes `dr%2Ctv2`, and `folderId: null`
    // for documents stays as `folderId=`. A made key differs from run to run, so one of the
    // expected shape is replaced by the word `made`, while a caller's `k` stays. Each POST must
    // have a key and no other method may: `approve` expects `made`, `createPost` expects `k`, and
    // `rsvp` expects none. `toEqual` treats an undefined field as absent, so rows without a body
    // need no mention of it.
    expect({
      wire: `${method} ${withQuery(path ?? "", query)}`,
      body: sentBody,
      key: idempotencyKey?.replace(/^m-\w+-\w{8}$/, "made"),
    }).toEqual({ wire, body, key: wire.startsWith("POST") ? (key ?? "made") : undefined });
  }
  // Names without a row: most concern uploads or the server description, and tests further down
  // cover several of them. The order must be that of the facade's own keys, because arrays are
  // compared in order.
  const elsewhere = ["goesOverTus", "upload", "uploadVideo", "uploadFile", "uploadToGroup", "meta"];
  // A new operation without a row appears in this difference and fails the test, so whoever adds
  // one must add its row, or list it above on purpose.
  expect(Object.keys(api).filter((name) => !called.has(name))).toEqual(elsewhere);
});

// All answers in the first half are the empty 204 from `beforeEach`. What an operation makes of it
// depends on whether its caller can do without data.
it("answers with the envelope, or raises the refusal", async () => {
  // For an operation that returns nothing, an empty body is a full success and becomes an envelope
  // with null data.
  expect(await api.leave(9)).toEqual({ data: null, meta: {} });
  // Nobody knows whether the message is there.
  await expect(api.send(9, "Hej")).rejects.toMatchObject({ status: 0 });
  // A screen can be drawn of no profile as little; a group without a chat is another matter.
  await expect(api.profile(5)).rejects.toMatchObject({ status: 0 });
  // Here the missing data is passed on as null, where `profile` raised on the same answer.
  expect(await api.groupChat("g")).toEqual({ data: null, meta: {} });
  // Without sources there is nothing to ask for, so the empty list comes from the facade itself;
  // the fake would have given null.
  expect(await api.news([])).toEqual({ data: [], meta: {} });
  // Five operations have succeeded or failed by now, but `news([])` sent nothing. Four also shows
  // that neither `send` nor `profile` asked again after the empty answer.
  expect(request).toHaveBeenCalledTimes(4);

  const body = { error: { code: "conflict" } };
  // Queued for one request only. A second attempt would meet the default 204 and not this
  // conflict, so the test also shows that a refusal isn't sent again.
  request.mockResolvedValueOnce({ status: 409, body });
  const refused = api.approve("g", 5);
  // `toThrow` with an error object compares the message alone, here `API 409`. The next line is
  // needed to check the status and the body that callers read; both look at the same promise, so
  // only one request is made.
  await expect(refused).rejects.toThrow(new ApiError(409, body));
  await expect(refused).rejects.toMatchObject({ status: 409, body });
});

/**
 * A null `videoTus` leaves the decision to `videoHost`; true or false overrules the host, as the
 * rows of the table below show.
 */
const uploads = { videoExtensions: ["mov"], videoHost: "bunny", videoTus: null };
/**
 * Builds a successful answer in the server's envelope, with the changes laid over `uploads`. Only
 * the upload settings vary; the policy stays empty.
 */
const serverMeta = (changes: Partial<ServerMeta["uploads"]> = {}) => ({
  status: 200,
  body: { data: { uploads: { ...uploads, ...changes }, policy: {} }, meta: {} },
});

// The answer is remembered for each facade, so this needs a fresh one: the shared facade might
// have an answer already, and the counts would be off.
it("asks what the server can do once, and again after a failure", async () => {
  const fresh = newApi();
  request.mockResolvedValueOnce({ status: 0, body: "offline" });
  // Both calls start before either has an answer, so they must share one request. `Promise.all`
  // also takes care of both rejections, which keeps the second from being reported as unhandled.
  const first = [fresh.meta(), fresh.meta()];
  await expect(Promise.all(first)).rejects.toThrow("API 0");
  // A failed answer must not be kept. If it were, the next call would raise `API 0` again and
  // never reach this answer.
  request.mockResolvedValueOnce(serverMeta());
  expect(await fresh.meta()).toMatchObject({ uploads });
  expect(await fresh.meta()).toMatchObject({ uploads });
  // Four calls, two requests: the first pair shares the one that failed, the third call asks anew,
  // and the fourth is answered from memory.
  expect(request).toHaveBeenCalledTimes(2);
});

// The number at the end is the id of the path taken: 1 for plain, 2 for resumable. The extension
// is compared without regard to case, so `FEST.MOV` matches `mov`, but a file called just `mov`
// has no extension and goes the plain way. `videoTus: true` wins over the host `own`, yet isn't
// enough when the server lists no extensions. The type counts as well: a `.mov` that claims to be
// a JPEG goes the plain way.
it.each<[string, TransportResponse, LocalFile["type"], number]>([
  ["FEST.MOV", serverMeta(), "video/quicktime", 2],
  ["fest.mov", serverMeta({ videoHost: "own" }), "video/quicktime", 1],
  ["fest.mov", serverMeta({ videoTus: false }), "video/quicktime", 1],
  ["fest.mov", serverMeta({ videoHost: "own", videoTus: true }), "video/quicktime", 2],
  ["fest.avi", serverMeta(), "video/x-msvideo", 1],
  ["mov", serverMeta(), "video/quicktime", 1],
  ["fest.mov", { status: 404, body: null }, "video/quicktime", 1],
  ["fest.mov", { status: 200, body: { data: { uploads: { videoTus: true } } } }, "video/quicktime", 1],
  ["fest.mov", serverMeta(), "image/jpeg", 1],
])("sends %s to a group on the path that the server wants", async (name, meta, type, id) => {
  // Meant for the question about the server, which a new facade has to put before it can choose a
  // path. The file itself goes through the upload fakes.
  request.mockResolvedValueOnce(meta);
  const sent = await newApi().uploadToGroup(7, { uri: "file:///f", name, type });
  expect(sent.id).toBe(id);
});

// A 503 says nothing about what the server can do, so it is asked again before the plain path is
// chosen. The first half recovers at the second attempt and gives id 2; the second half never
// recovers and falls back to id 1.
it("doesn't take a busy server for one without the resumable path, until it has been asked three times", async () => {
  const film = { uri: "file:///f", name: "fest.mov", type: "video/quicktime" };
  request.mockResolvedValueOnce({ status: 503, body: null }).mockResolvedValueOnce(serverMeta());
  expect((await newApi().uploadToGroup(7, film)).id).toBe(2);
  // Forgets the two requests of the first half, so that the count at the end covers the second
  // facade alone.
  request.mockClear();
  // Set for good and not once, so that every attempt meets a busy server and the count shows where
  // the facade gives up.
  request.mockResolvedValue({ status: 503, body: null });
  expect((await newApi().uploadToGroup(7, film)).id).toBe(1);
  // Exactly three: fewer would take a short hiccup for an answer, and more would keep the upload
  // waiting.
  expect(request).toHaveBeenCalledTimes(3);
});

// A refused video may mean that the remembered description is out of date, so the facade must drop
// it. The queued answers differ to make that visible: the first points to the resumable path, the
// second to the plain one.
it("asks anew where videos go once one was refused", async () => {
  const film = { uri: "file:///f", name: "fest.mov", type: "video/quicktime" };
  const fresh = newApi();
  request.mockResolvedValueOnce(serverMeta()).mockResolvedValueOnce(serverMeta({ videoHost: "own" }));
  uploadVideo.mockResolvedValueOnce({ status: 403, body: null });
  // The refusal reaches the caller; the same upload isn't quietly sent again on the other path.
  await expect(fresh.uploadToGroup(7, film)).rejects.toThrow("API 403");
  // Id 1 proves the second question. Had the old description been kept, the film would have gone
  // to `uploadVideo`, whose default answer gives id 2.
  expect((await fresh.uploadToGroup(7, film)).id).toBe(1);
});

// Success needs both a status from 200 to 299 and data in the body. The second answer has the
// right status but holds a page, so it raises `API 200` and no upload without an id gets through.
it("raises when an upload is refused, or answered with nothing", async () => {
  const file = { uri: "file:///f", name: "f.jpg", type: "image/jpeg" };
  for (const answer of [
    { status: 413, body: null },
    { status: 200, body: "<html>" },
  ]) {
    // Replaces the default answer for one upload, so each round of the loop meets its own.
    upload.mockResolvedValueOnce(answer);
    await expect(api.uploadFile(file, { type: "avatar" })).rejects.toThrow(`API ${answer.status}`);
  }
});
