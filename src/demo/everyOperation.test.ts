import type { GroupCreateBody } from "@/createGroup/records";
import { createApi, type Api } from "@/session/api/createApi";
import type { LocalFile } from "@/session/api/records";
import { makeWhole } from "@/session/api/wholeRecords";
import { isRecord } from "@/session/isRecord";
import { createDemo } from "./createDemo";
import { createRecordCheck } from "./testing/createRecordCheck";

const photo: LocalFile = { uri: "blob:photo", name: "photo.jpg", type: "image/jpeg" };
const event = {
  title: "Loppemarked",
  description: "Kom forbi",
  faq: [],
  location: "Gården",
  locationUrl: null,
  startsAt: "2030-05-01T10:00:00.000Z",
  endsAt: null,
  capacity: null,
  isPublic: false,
  isPrivate: false,
  openSignup: false,
  signupGroupId: 71,
  hostGroupId: 72,
  groupIds: [71],
  inviteOnly: false,
};
const text = { bodyMarkdown: "Hej @[3]", attachments: [{ uploadId: 1 }] };
const group: GroupCreateBody = {
  name: "Ny gruppe",
  description: null,
  privacyLevel: "public_group",
  requiresApproval: false,
  coverImageUploadId: null,
  parentGroupId: null,
};
const exportAll = { images: true, videos: true, files: true, videoOriginals: false };

/** Every operation of the facade, with something that the sample holds. */
const OPERATIONS: { [Name in keyof Api]: (api: Api) => Promise<unknown> } = {
  feed: (api) => api.feed(),
  group: (api) => api.group("lastcykellauget"),
  groupPosts: (api) => api.groupPosts(71),
  post: (api) => api.post(3001),
  comments: (api) => api.comments(3002),
  eventPosts: (api) => api.eventPosts(501),
  createEventPost: (api) => api.createEventPost(502, { bodyMarkdown: "Hej" }, "key"),
  setReaction: (api) => api.setReaction(3000, "tomat"),
  removeReaction: (api) => api.removeReaction(5005, "😮"),
  postReactors: (api) => api.postReactors(3000),
  vote: (api) => api.vote(3012, 801, ["lor"]),
  unvote: (api) => api.unvote(3013, 802),
  pressCardAction: (api) => api.pressCardAction(3031, "godkend"),
  deletePost: (api) => api.deletePost(3000, null),
  hidePost: (api) => api.hidePost(3000, 900),
  unhidePost: (api) => api.unhidePost(3016),
  pinPost: (api) => api.pinPost(3000),
  unpinPost: (api) => api.unpinPost(3022),
  setPostPublic: (api) => api.setPostPublic(3025, true),
  flagPost: (api) => api.flagPost(3000, null, 901),
  groupRules: (api) => api.groupRules("faelleshaven"),
  createComment: (api) => api.createComment(5002, text, "key"),
  createPost: (api) =>
    api.createPost(
      "faelleshaven",
      { ...text, title: null, isAnonymous: false, dismissedLinkPreviewUrl: null },
      "key",
    ),
  updatePost: (api) => api.updatePost(3022, text),
  groupMembers: (api) => api.groupMembers(71),
  linkPreview: (api) => api.linkPreview("https://kavro.example/grupper/faelleshaven/opslag/3002"),
  youtubeVideo: (api) => api.youtubeVideo("aqz-KE-bpKQ"),
  markPostsRead: (api) => api.markPostsRead([{ id: 3000, seenAt: "2026-01-01T00:00:00.000Z" }]),
  activeMembers: (api) => api.activeMembers(71),
  members: (api) => api.members("cykelvaerkstedet"),
  groupBotMember: (api) => api.groupBotMember("faelleshaven"),
  joinGroup: (api) => api.joinGroup("lastcykellauget", { "Hvor bor du?": "Her" }),
  leavePreview: (api) => api.leavePreview("faelleshaven"),
  leaveGroup: (api) => api.leaveGroup("faelleshaven"),
  updateMembership: (api) => api.updateMembership("faelleshaven", { notifyOnFlags: false }),
  groupChat: (api) => api.groupChat("faelleshaven"),
  createGroupChat: (api) => api.createGroupChat("faelleshaven"),
  inviteLink: (api) => api.inviteLink("faelleshaven"),
  createInviteLink: (api) => api.createInviteLink("faelleshaven"),
  inviteLinkUrl: (api) => api.inviteLinkUrl(1),
  notificationPreferences: (api) => api.notificationPreferences(),
  setGroupNotifications: (api) =>
    api.setGroupNotifications(71, {
      muted: true,
      postsOverride: null,
      commentsOverride: null,
      eventsOverride: null,
      digestOverride: null,
      aboutMeOverride: null,
      pushOverride: null,
      emailOverride: null,
    }),
  clearGroupNotifications: (api) => api.clearGroupNotifications(72),
  welcome: (api) => api.welcome(),
  welcomeSeen: (api) => api.welcomeSeen(),
  anyOfMyGroups: (api) => api.anyOfMyGroups(),
  event: (api) => api.event(502),
  attachments: (api) => api.attachments("faelleshaven"),
  subGroups: (api) => api.subGroups("groenne-naboer"),
  emojis: (api) => api.emojis("faelleshaven"),
  shortcode: (api) => api.shortcode("faelleshaven", "heart"),
  createEmoji: (api) => api.createEmoji("faelleshaven", { uploadId: 1, shortcode: "rive" }),
  deleteEmoji: (api) => api.deleteEmoji("faelleshaven", "tomat"),
  updateGroup: (api) => api.updateGroup("faelleshaven", { moderationMode: "approval_mode" }),
  notifications: (api) => api.notifications(),
  notification: (api) => api.notification(9026),
  markNotificationsRead: (api) => api.markNotificationsRead({ ids: [9000] }),
  markNotificationsUnread: (api) => api.markNotificationsUnread([9003]),
  deleteNotifications: (api) => api.deleteNotifications([9000]),
  createGroup: (api) => api.createGroup(group, "key"),
  deleteGroup: (api) => api.deleteGroup("faelleshaven"),
  createRule: (api) => api.createRule("faelleshaven", { title: "Luk lågen", body: null }, "key"),
  updateRule: (api) => api.updateRule("faelleshaven", 902, { position: 1 }),
  deleteRule: (api) => api.deleteRule("faelleshaven", 900),
  audiencePreview: (api) => api.audiencePreview("klimagruppen"),
  moveTargets: (api) => api.createGroup(group, "key").then(() => api.moveTargets("klimagruppen")),
  movePreview: (api) => api.movePreview("klimagruppen", {}),
  moveGroup: (api) =>
    api.moveGroup("klimagruppen", { parentGroupId: null, privacyLevel: "private_group" }, "key"),
  groups: (api) => api.groups(),
  nearGroups: (api) => api.nearGroups(),
  groupCount: (api) => api.groupCount(),
  setGroupOrder: (api) => api.setGroupOrder([72, 71]),
  profile: (api) => api.profile(4),
  updateMe: (api) => api.updateMe({ firstName: "Mie" }),
  block: (api) => api.block(3),
  unblock: (api) => api.unblock(3),
  sendFeedback: (api) => api.sendFeedback({ message: "Hej", imageUploadIds: [] }),
  myInviteLinks: (api) => api.myInviteLinks(),
  createMyInviteLink: (api) => api.createMyInviteLink({ groupIds: [71] }),
  myInviteLinkUrl: (api) => api.myInviteLinkUrl(900),
  setMyInviteLinkNotify: (api) => api.setMyInviteLinkNotify(900, false),
  deactivateMyInviteLink: (api) => api.deactivateMyInviteLink(900),
  events: (api) => api.events(),
  createEvent: (api) => api.createEvent(event, "key"),
  updateEvent: (api) => api.updateEvent(502, event),
  deleteEvent: (api) => api.deleteEvent(502),
  muteEvent: (api) => api.muteEvent(501, true),
  eventHostGroups: (api) => api.eventHostGroups(591),
  setEventEditor: (api) => api.setEventEditor(502, 7, true),
  rsvp: (api) => api.rsvp(502, "interested"),
  eventRsvps: (api) => api.eventRsvps(501, "going"),
  requestAttendance: (api) => api.requestAttendance(507, "Må jeg komme?"),
  withdrawAttendanceRequest: (api) => api.withdrawAttendanceRequest(507),
  attendanceRequests: (api) => api.attendanceRequests(508, "pending"),
  decideAttendance: (api) => api.decideAttendance(508, { userIds: [4], decision: "approve" }),
  eventInvitees: (api) => api.eventInvitees(509),
  saveEventInvitees: (api) => api.saveEventInvitees(509, ["ny@kavro.example"]),
  documents: (api) => api.documents("faelleshaven", { folderId: 61 }),
  documentFolders: (api) => api.documentFolders("faelleshaven"),
  createDocument: (api) =>
    api.createDocument("faelleshaven", { uploadId: 1, title: "Kort.png", folderId: null }),
  document: (api) => api.document(800),
  deleteDocument: (api) => api.deleteDocument(800),
  updateNotificationPreferences: (api) => api.updateNotificationPreferences({ dailyDigest: false }),
  requestAccountCode: (api) => api.requestAccountCode(),
  changePassword: (api) => api.changePassword({ currentPassword: "rigtig" }, "endnu-bedre"),
  requestEmailChange: (api) => api.requestEmailChange("ny@kavro.example", { emailCode: "123456" }),
  confirmEmailChange: (api) => api.confirmEmailChange("123456"),
  deletionPreview: (api) => api.deletionPreview(),
  deleteAccount: (api) => api.deleteAccount({ currentPassword: "rigtig" }),
  dataExports: (api) => api.dataExports(),
  requestDataExport: (api) => api.requestDataExport(exportAll),
  startMitidAppFlow: (api) => api.startMitidAppFlow(),
  completeMitidAppFlow: (api) => api.completeMitidAppFlow("code", "state"),
  removeIdentityVerification: (api) => api.removeIdentityVerification(),
  adminMembers: (api) => api.adminMembers("faelleshaven", { status: "all" }),
  member: (api) => api.member("faelleshaven", 1),
  approve: (api) => api.approve("faelleshaven", 21),
  reject: (api) => api.reject("faelleshaven", 22),
  ban: (api) => api.ban("faelleshaven", 3, "Spam", 14),
  liftSuspension: (api) => api.liftSuspension("faelleshaven", 6),
  expel: (api) => api.expel("faelleshaven", 4, "Spam"),
  removalPreview: (api) => api.removalPreview("faelleshaven", 4),
  setRole: (api) => api.setRole("faelleshaven", 3, "moderator"),
  flags: (api) => api.flags("faelleshaven", { status: "all" }),
  dismissFlag: (api) => api.dismissFlag(601, null),
  hideFlagged: (api) => api.hideFlagged(602, "Reklame", 901),
  deleteFlagged: (api) => api.deleteFlagged(603, null, null),
  bannedWords: (api) => api.bannedWords("faelleshaven"),
  addBannedWord: (api) => api.addBannedWord("faelleshaven", "rabat", "k"),
  removeBannedWord: (api) => api.removeBannedWord("faelleshaven", 800),
  dmReports: (api) => api.dmReports("faelleshaven", { status: "all" }),
  resolveDmReport: (api) => api.resolveDmReport("faelleshaven", 701, "handled", null),
  invites: (api) => api.invites("faelleshaven"),
  invite: (api) => api.invite("faelleshaven", { email: "ny@kavro.example" }),
  inviteUrl: (api) => api.inviteUrl(400),
  resendInvite: (api) => api.resendInvite(400),
  revokeInvite: (api) => api.revokeInvite(400),
  revokeInviteLink: (api) => api.revokeInviteLink(1),
  groupBot: (api) => api.groupBot("faelleshaven"),
  search: (api) => api.search({ q: "have" }),
  news: (api) => api.news(["by-tv", "bypolitiet"]),
  newsSources: (api) => api.newsSources(),
  newsPrefs: (api) => api.newsPrefs(),
  updateNewsPrefs: (api) => api.updateNewsPrefs({ kommuner: [], mutedSourceIds: [] }),
  setExperiment: (api) => api.setExperiment("news", false),
  upload: (api) => api.upload(11, photo),
  uploadVideo: (api) => api.uploadVideo(11, { ...photo, name: "film.mp4", type: "video/mp4" }),
  uploadFile: (api) => api.uploadFile(photo, { type: "avatar" }),
  uploadToGroup: (api) => api.uploadToGroup(71, { ...photo, name: "film.MOV", type: "video/quicktime" }),
  goesOverTus: (api) => api.goesOverTus("film.mov"),
  meta: (api) => api.meta(),
  conversations: (api) => api.conversations(),
  conversation: (api) => api.conversation(11),
  createConversation: (api) => api.createConversation([3, 6], "Hej"),
  conversationsWith: (api) => api.conversationsWith([2]),
  rename: (api) => api.rename(12, "Festudvalget"),
  addParticipants: (api) => api.addParticipants(12, [6]),
  setMuted: (api) => api.setMuted(11, true),
  accept: (api) => api.accept(13),
  decline: (api) => api.decline(13),
  leave: (api) => api.leave(12),
  rejoin: (api) => api.rejoin(12),
  markRead: (api) => api.markRead(11, null),
  markUnread: (api) => api.markUnread(11),
  reportTargets: (api) => api.reportTargets(11, 2),
  report: (api) => api.report(11, { userId: 2, groupId: 71, reason: null, block: true }),
  messages: (api) => api.messages(11),
  send: (api) => api.send(11, "Hej", 1004, [1]),
  edit: (api) => api.edit(1004, "Hej igen"),
  remove: (api) => api.remove(1004),
  react: (api) => api.react(1004, "👍"),
  unreact: (api) => api.unreact(1004, "👍"),
  reactors: (api) => api.reactors(1002),
  searchRecipients: (api) => api.searchRecipients(""),
  user: (api) => api.user(2),
  messaging: (api) => api.messaging(2),
  postParticipants: (api) => api.postParticipants(3002),
  groupEmojis: (api) => api.groupEmojis(71),
  emojiFrequencies: (api) => api.emojiFrequencies([71]),
};

/** What the sample doesn't hold. The client treats these refusals as it would a server's. */
const UNANSWERED = new Set([
  "leavePreview",
  "groupChat",
  "createGroupChat",
  "requestAccountCode",
  "requestEmailChange",
  "confirmEmailChange",
  "deleteAccount",
  "removalPreview",
  "groupBot",
  "setExperiment",
  "conversationsWith",
  "rejoin",
]);

/** An empty list would fit any type. */
function isEmptyList(answer: unknown): boolean {
  const data = typeof answer === "object" && answer !== null && "data" in answer ? answer.data : null;
  return Array.isArray(data) && data.length === 0;
}

jest.useFakeTimers();

/** A record that lacks nothing stays as it is when answers are made whole. */
function changesWhenMadeWhole(name: string, answer: unknown): string[] {
  const sent: unknown = JSON.parse(JSON.stringify(answer));
  const whole = structuredClone(sent);
  makeWhole(whole);
  const changes: string[] = [];
  const compare = (before: unknown, after: unknown, at: string) => {
    if (isRecord(before) && isRecord(after)) {
      for (const field of Object.keys({ ...before, ...after }))
        compare(before[field], after[field], `${at}.${field}`);
    } else if (Array.isArray(before) && Array.isArray(after) && before.length === after.length) {
      before.forEach((entry, index) => compare(entry, after[index], `${at}[${index}]`));
    } else if ((before ?? null) !== (after ?? null)) {
      changes.push(`${at}: ${JSON.stringify(before)} became ${JSON.stringify(after)}`);
    }
  };
  compare(sent, whole, name);
  return changes;
}

test("every operation of the facade is answered with the record that it promises", async () => {
  const recordFaults = createRecordCheck();
  const faults = Object.entries(OPERATIONS).map(async ([name, operation]) => {
    const found = await operation(createApi(createDemo({ storeShots: false }).transport)).then(
      (data) =>
        isEmptyList(data)
          ? [`${name}: an empty list`]
          : [...recordFaults(name, data), ...changesWhenMadeWhole(name, data)],
      (error: unknown) => [`${name}: ${String(error)} ${JSON.stringify(error)}`],
    );
    if (UNANSWERED.has(name)) return found.length > 0 ? [] : [`${name} is answered now`];
    return found;
  });
  await jest.advanceTimersByTimeAsync(1000);
  expect((await Promise.all(faults)).flat()).toEqual([]);
}, 30_000);
