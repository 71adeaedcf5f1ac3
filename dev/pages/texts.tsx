/*
 * Prints the app's message catalogs as one long column, so that wordings can be read without
 * finding the screens that use them. A section reads its catalogs with `useT`, usually spreads
 * them into an object, and puts worked examples in place of the entries that take arguments.
 * `forEach` runs one such entry over several values and joins the results, and `Entries` draws the
 * finished object as a heading with a row for each key. The examples must come after the spread,
 * or the functions would overwrite them.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { appearanceMessages } from "@/account/appearance/appearanceMessages";
import { accountMessages } from "@/account/details/accountMessages";
import { privacyMessages } from "@/account/privacy/privacyMessages";
import { verificationMessages } from "@/account/verification/verificationMessages";
import { settingsPageMessages } from "@/account/settings/settingsPageMessages";
import { feedbackFormMessages } from "@/account/feedback/feedbackFormMessages";
import { feedbackMessages } from "@/account/feedback/feedbackMessages";
import { inviteLinkMessages } from "@/profile/invite/inviteLinkMessages";
import { mitidMessages } from "@/account/mitidMessages";
import { cropMessages } from "@/compose/crop/cropMessages";
import { editorMessages } from "@/profile/editor/editorMessages";
import { profileLinkMessages } from "@/profile/links/profileLinkMessages";
import { profilePageMessages } from "@/profile/page/profilePageMessages";
import { pictureMessages } from "@/profile/pictures/pictureMessages";
import { profileMessages } from "@/profile/profileMessages";
import { audienceMessages } from "@/admin/settings/audienceMessages";
import { flipMessages } from "@/admin/settings/audience/flipMessages";
import { whoMessages } from "@/admin/settings/audience/whoMessages";
import { groupPrivacyMessages } from "@/admin/settings/groupPrivacyMessages";
import { groupSettingsMessages } from "@/admin/settings/groupSettingsMessages";
import { moveMessages } from "@/admin/settings/moving/moveMessages";
import { PRIVACY_LEVELS } from "@/admin/settings/privacyLevels";
import { questionMessages } from "@/admin/settings/questions/questionMessages";
import { ruleMessages } from "@/admin/settings/rules/ruleMessages";
import { subGroupMessages } from "@/admin/settings/subgroups/subGroupMessages";
import { tabsMessages } from "@/admin/settings/tabs/tabsMessages";
import { TOGGLEABLE_TABS } from "@/admin/settings/tabs/toggleableTabs";
import { MEMBER_SECTIONS } from "@/admin/members/memberFacts";
import { memberPageMessages } from "@/admin/members/memberPageMessages";
import { SANCTIONS } from "@/admin/members/sanctions";
import { moderationMessages } from "@/admin/moderation/flags/moderationMessages";
import { FLAG_TABS } from "@/admin/moderation/flags/queries";
import { dmReportMessages } from "@/admin/moderation/reports/dmReportMessages";
import { SPAM_TABS } from "@/admin/moderation/reports/queries";
import { adminMessages } from "@/admin/frame/adminMessages";
import { inviteMessages } from "@/admin/invites/inviteMessages";
import { wordMessages } from "@/admin/moderation/words/wordMessages";
import { requestMessages } from "@/admin/requests/requestMessages";
import { commentComposerMessages } from "@/compose/commentComposerMessages";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { approvalMessages } from "@/createGroup/approvalMessages";
import { coverMessages } from "@/createGroup/texts/coverMessages";
import { createGroupMessages } from "@/createGroup/texts/createGroupMessages";
import { placeStepMessages } from "@/createGroup/texts/placeStepMessages";
import { EMOJI_CATEGORY_KEYS } from "@/emoji/emojiCategories";
import { emojiMessages } from "@/emoji/emojiMessages";
import { attendanceMessages } from "@/events/attendanceMessages";
import { discussionMessages } from "@/events/discussion/discussionMessages";
import { eventEditMessages } from "@/events/eventEditMessages";
import { eventMessages } from "@/events/eventMessages";
import { eventFormMessages } from "@/events/form/eventFormMessages";
import { eventOrganizerMessages } from "@/events/form/eventOrganizerMessages";
import { inviteOnlyMessages } from "@/events/inviteOnlyMessages";
import { eventFaqMessages } from "@/events/page/eventFaqMessages";
import { calendarMessages } from "@/events/times/calendarMessages";
import { documentMessages } from "@/groups/documents/documentMessages";
import { groupFeedMessages } from "@/groups/groupFeedMessages";
import { groupMessages } from "@/groups/groupMessages";
import { groupsMessages } from "@/groups/groupsMessages";
import { foldMessages } from "@/groups/mine/foldMessages";
import { searchMessages } from "@/groups/searchMessages";
import { welcomeMessages } from "@/groups/welcome/welcomeMessages";
import { profileCardMessages } from "@/profile/profileCardMessages";
import { whoCanMessageMessages } from "@/account/whoCanMessageMessages";
import { dmMessages } from "@/messages/dmMessages";
import { recipientSearchMessages } from "@/messages/recipients/recipientSearchMessages";
import { decisionMessages } from "@/notifications/decision/decisionMessages";
import { notificationMessages } from "@/notifications/list/notificationMessages";
import { CATEGORIES } from "@/notifications/preferences/categories";
import { notificationSettingsMessages } from "@/notifications/preferences/notificationSettingsMessages";
import { tabMessages } from "@/shell/dock/tabMessages";
import { appCardMessages } from "@/posts/card/appCardMessages";
import { feedMessages } from "@/posts/feed/feedMessages";
import { feedPromptMessages } from "@/posts/feed/prompts/feedPromptMessages";
import { newsMessages } from "@/posts/news/newsMessages";
import { postMessages } from "@/posts/postMessages";
import { TABS } from "@/shell/paths";
import { placePickerMessages } from "@/shell/placePicker/placePickerMessages";
import { loginMessages } from "@/start/loginMessages";
import { refreshMessages } from "@/ui/headers/refreshMessages";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { formatMessages } from "@/ui/text/formatMessages";
import { useT } from "@/ui/text/localisation";
import { permissionMessages } from "@/ui/text/permissionMessages";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { sharedErrorMessages } from "@/ui/text/sharedErrorMessages";
import { useTheme } from "@/ui/theme";

/**
 * `Entries` takes a prop of the same name but renames it to `heading`, so this constant isn't
 * shadowed there.
 */
export const title = "Texts";

/** Every entry of every catalog. */
export function Page() {
  // Catalogs handed straight to `Entries` hold no functions, or the type of `texts` would refuse
  // them. A `useT` written inside the JSX is still a hook call of `Page`, so it has to run on each
  // render in the same order and can't move into a condition. Sections that return a fragment add
  // no view of their own, so the gap of 16 also falls between the catalogs inside them.
  return (
    <View style={{ padding: 12, gap: 16 }}>
      <SharedTexts />
      <FormatTexts />
      <SignInTexts />
      <TabTexts />
      <Entries title="placePickerMessages" texts={useT(placePickerMessages)} />
      <Entries title="mitidMessages" texts={useT(mitidMessages)} />
      <FeedbackTexts />
      <SettingsTexts />
      <ProfileTexts />
      <Entries title="refreshMessages" texts={useT(refreshMessages)} />
      <GroupListTexts />
      <GroupTexts />
      <NewGroupTexts />
      <SearchTexts />
      <DocumentTexts />
      <ModeratorTexts />
      <AdministrationTexts />
      <Entries title="wordMessages" texts={useT(wordMessages)} />
      <GroupSettingsTexts />
      <EmojiTexts />
      <EventTexts />
      <PostTexts />
      <FeedTexts />
      <ComposerTexts />
      <MessageTexts />
      <Entries title="notificationMessages" texts={useT(notificationMessages)} />
      <NotificationSettingsTexts />
      <DecisionTexts />
    </View>
  );
}

/**
 * The form catalog is read into a variable because two of its entries have to be called. The
 * client line is a fixed sample and isn't read from the device that shows the page.
 */
function FeedbackTexts() {
  const form = useT(feedbackFormMessages);
  return (
    <>
      <Entries title="feedbackMessages" texts={useT(feedbackMessages)} />
      <Entries
        title="feedbackFormMessages"
        texts={{
          ...form,
          sendClientInfo: form.sendClientInfo("Android API 35 · app 1.0.0 (1)"),
          missingImage: form.missingImage(1),
        }}
      />
    </>
  );
}

/**
 * Sample names for texts that read differently when there is no group to name. `forEach(PARENTS,
 * who.whoMembers)` calls the entry with `null` and then with "Haven", and both wordings end up in
 * one row.
 */
const PARENTS = [null, "Haven"];

/**
 * `PRIVACY_LEVELS` and `TOGGLEABLE_TABS` are imported from the settings code, so a value added
 * there gets its example here without a change to this function. The other samples are written by
 * hand.
 */
function GroupSettingsTexts() {
  const settings = useT(groupSettingsMessages);
  const privacy = useT(groupPrivacyMessages);
  // `whoSaved` takes a finished label, so it is fed `whoEveryone` from the same catalog. The
  // sentence and the label inside it then stay in the same language.
  const who = useT(whoMessages);
  // This catalog is written out key by key instead of being spread. An entry added to it shows up
  // only once it is listed below, and the compiler won't ask for it, since `texts` accepts any set
  // of keys. `withdrawn` takes two numbers: the arrow function varies the first over 0, 1 and 2
  // and holds the second at 1.
  const flip = useT(flipMessages);
  const move = useT(moveMessages);
  const tabs = useT(tabsMessages);
  const questions = useT(questionMessages);
  // Where an entry takes two values, the samples differ, as in `rulesCount(3, 15)`. A wording that
  // puts them in the wrong order can then be told from a right one.
  const rules = useT(ruleMessages);
  const subGroups = useT(subGroupMessages);
  return (
    <>
      <Entries
        title="groupSettingsMessages"
        texts={{
          ...settings,
          approvalRequired: forEach([true, false], settings.approvalRequired),
          deleteGroupWarning: settings.deleteGroupWarning("Haven"),
        }}
      />
      <Entries
        title="groupPrivacyMessages"
        texts={{
          ...privacy,
          privacyWarning: forEach(PRIVACY_LEVELS, privacy.privacyWarning),
          privacyWarningPublicMembersOnly: forEach(PARENTS, privacy.privacyWarningPublicMembersOnly),
        }}
      />
      <Entries
        title="whoMessages"
        texts={{
          ...who,
          whoMembers: forEach(PARENTS, who.whoMembers),
          whoMembersApproval: forEach(PARENTS, who.whoMembersApproval),
          whoSaved: who.whoSaved(who.whoEveryone),
        }}
      />
      <Entries
        title="flipMessages"
        texts={{
          flipTitle: forEach(PARENTS, flip.flipTitle),
          flipBody: forEach(PARENTS, flip.flipBody),
          unnamed: forEach([1, 3], flip.unnamed),
          withdrawn: forEach([0, 1, 2], (n) => flip.withdrawn(n, 1)),
          descendants: forEach([1, 2], flip.descendants),
          flipConfirm: forEach([0, 5], flip.flipConfirm),
          notParentMember: forEach(PARENTS, flip.notParentMember),
        }}
      />
      <Entries
        title="moveMessages"
        texts={{
          ...move,
          willBeMembersOnly: move.willBeMembersOnly("Haven"),
          moveRemoves: forEach([1, 2], move.moveRemoves),
          moveConfirm: move.moveConfirm("Haven"),
        }}
      />
      <Entries
        title="tabsMessages"
        texts={{ ...tabs, tabDescription: forEach(TOGGLEABLE_TABS, tabs.tabDescription) }}
      />
      <Entries
        title="questionMessages"
        texts={{ ...questions, questionsHelp: questions.questionsHelp(5), questionN: questions.questionN(2) }}
      />
      <Entries
        title="ruleMessages"
        texts={{
          ...rules,
          rulesCount: rules.rulesCount(3, 15),
          deleteRuleBody: rules.deleteRuleBody(2, "Ingen salg"),
          ruleN: rules.ruleN(2),
          ruleTitlePlaceholder: rules.ruleTitlePlaceholder(4),
        }}
      />
      <Entries
        title="subGroupMessages"
        texts={{ ...subGroups, subGroupsCount: subGroups.subGroupsCount(30) }}
      />
    </>
  );
}

/**
 * `permissionMessages` goes in as it is; the other three catalogs are read first because some of
 * their entries need arguments. All the `useT` calls run on each render, including the one inside
 * the JSX.
 */
function SharedTexts() {
  const common = useT(commonMessages);
  // `waiting` is tried with 1 for the singular and with 1234, which is large enough to show
  // whether thousands are grouped.
  const settings = useT(settingsMessages);
  // Four of these entries take the kind of thing that failed. Both kinds are given, so "post" and
  // "comment" stand side by side in each of those rows.
  const errors = useT(sharedErrorMessages);
  return (
    <>
      <Entries title="permissionMessages" texts={useT(permissionMessages)} />
      <Entries
        title="commonMessages"
        texts={{
          ...common,
          backTo: common.backTo("Nuuk"),
          reactWith: common.reactWith("👍"),
          remove: common.remove("Anna"),
        }}
      />
      <Entries
        title="settingsMessages"
        texts={{ ...settings, waiting: forEach([1, 1234], settings.waiting) }}
      />
      <Entries
        title="sharedErrorMessages"
        texts={{
          ...errors,
          editLoadFailed: forEach(["post", "comment"], errors.editLoadFailed),
          deleteFailed: forEach(["post", "comment"], errors.deleteFailed),
          hideFailed: forEach(["post", "comment"], errors.hideFailed),
          unhideFailed: forEach(["post", "comment"], errors.unhideFailed),
          icsSeeEvent: errors.icsSeeEvent("https://kavro.example/e/1"),
        }}
      />
    </>
  );
}

/**
 * The same sample address goes into the four account texts that take one, so their wordings can be
 * compared without the address making a difference.
 */
function SettingsTexts() {
  // `postsAndMessages` and `documentsAndEvents` use `map` and not `forEach`, so their value is an
  // array and not one joined string. React draws its items one after another, without the " · "
  // seen in other rows. Both arguments get the same count, first 1 and 1, then 12 and 12.
  const account = useT(accountMessages);
  // The first argument of `ready` brings its own leading space and brackets, " (5,5 MB)". The
  // caller has to supply both, because the value is passed as a ready piece of text.
  const privacy = useT(privacyMessages);
  const verification = useT(verificationMessages);
  return (
    <>
      <Entries title="settingsPageMessages" texts={useT(settingsPageMessages)} />
      <Entries
        title="accountMessages"
        texts={{
          ...account,
          emailCodeSent: account.emailCodeSent("anna@kavro.example"),
          passwordCodeIntro: account.passwordCodeIntro("anna@kavro.example"),
          emailProofIntro: account.emailProofIntro("anna@kavro.example"),
          deletionCodeIntro: account.deletionCodeIntro("anna@kavro.example"),
          postsAndMessages: [1, 12].map((count) => account.postsAndMessages(count, count)),
          documentsAndEvents: [1, 12].map((count) => account.documentsAndEvents(count, count)),
        }}
      />
      <Entries title="appearanceMessages" texts={useT(appearanceMessages)} />
      <Entries
        title="privacyMessages"
        texts={{ ...privacy, ready: privacy.ready(" (5,5 MB)", "5. februar kl. 19.30") }}
      />
      <Entries
        title="verificationMessages"
        texts={{
          ...verification,
          confirmedWithMitid: verification.confirmedWithMitid("5. februar 2024"),
        }}
      />
    </>
  );
}

/**
 * The block and unblock texts are called with both values of `names`, so each of those rows shows
 * the wording with a name and the wording for `null`.
 */
function ProfileTexts() {
  const page = useT(profilePageMessages);
  // The picture rows hold two catalogs under one heading. If both had a key of the same name, the
  // crop text would win, because it is spread later; `avatarOf` comes last and replaces the
  // function. The inner `useT` is a normal hook call of this component, although it stands inside
  // an object.
  const pictures = useT(pictureMessages);
  const links = useT(profileLinkMessages);
  const invite = useT(inviteLinkMessages);
  // Declared on its own, the array has the type `(string | null)[]`, which matches functions that
  // accept a missing name. An entry that took only a string would be refused by the compiler.
  const names = ["Anna", null];
  return (
    <>
      <Entries title="profileMessages" texts={useT(profileMessages)} />
      <Entries
        title="profilePageMessages"
        texts={{
          ...page,
          moreGroups: page.moreGroups(2),
          blockTitle: forEach(names, page.blockTitle),
          blockBody: forEach(names, page.blockBody),
          blocked: forEach(names, page.blocked),
          unblockTitle: forEach(names, page.unblockTitle),
          unblockBody: forEach(names, page.unblockBody),
          update: page.update("1a2b3c4d"),
        }}
      />
      <Entries
        title="pictureMessages"
        texts={{ ...pictures, ...useT(cropMessages), avatarOf: pictures.avatarOf("Anna") }}
      />
      <Entries title="editorMessages" texts={useT(editorMessages)} />
      <Entries
        title="profileLinkMessages"
        texts={{
          ...links,
          intro: links.intro(10),
          urlOf: links.urlOf(1),
          labelOf: links.labelOf(1),
          remove: links.remove(1),
        }}
      />
      <Entries
        title="inviteLinkMessages"
        texts={{
          ...invite,
          signups: forEach([0, 1, 5], invite.signups),
          createdOn: invite.createdOn("5.2.2024"),
        }}
      />
    </>
  );
}

/**
 * Months count from 1 here, unlike `Date.getMonth`, which starts at 0. `EventTexts` uses the same
 * list for its short month names.
 */
const MONTHS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12];
/**
 * Weekdays count from 0, so the seventh is 6.
 */
const WEEKDAYS = [0, 1, 2, 3, 4, 5, 6];

/**
 * Some entries are built from others in the same catalog. For `count`, `t.member(12)` first picks
 * the noun for twelve, and the result is passed on beside the number, which is already text.
 * `fullDate` likewise gets its weekday and month as finished words, but the day and year as
 * numbers. `monthYear` needs an arrow function, since `forEach` passes one value and the year has
 * to be added.
 */
function FormatTexts() {
  const t = useT(formatMessages);
  return (
    <Entries
      title="formatMessages"
      texts={{
        ...t,
        month: forEach(MONTHS, t.month),
        weekday: forEach(WEEKDAYS, t.weekday),
        fullDate: t.fullDate(t.weekday(1), 5, t.month(2), 2024),
        dateAtTime: t.dateAtTime("5. februar", "19.30"),
        monthYear: forEach(MONTHS, (month) => t.monthYear(month, 2024)),
        count: t.count("12", t.member(12)),
        member: forEach([1, 2], t.member),
        attendee: forEach([1, 2], t.attendee),
        interested: forEach([1, 2], t.interested),
        subGroup: forEach([1, 2], t.subGroup),
        tooLarge: t.tooLarge(t.imageTooLarge, "12,5 MB", 10),
        municipality: forEach(["København", "Aarhus"], t.municipality),
      }}
    />
  );
}

/**
 * The codes for `error` and `notice` are listed by hand. If a code is added to the catalog, its
 * text is not shown until the code is added here too.
 */
function SignInTexts() {
  const t = useT(loginMessages);
  // `footer` takes two functions that turn a piece of its text into an element, and gets this one
  // for both. Its result is therefore not a plain string, which is why `Entries` accepts any
  // `ReactNode`. The key is the text itself, so links that stand in the same array have to read
  // differently.
  const link = (text: string) => (
    <Text key={text} style={{ textDecorationLine: "underline" }}>
      {text}
    </Text>
  );
  return (
    <Entries
      title="loginMessages"
      texts={{
        ...t,
        footer: t.footer(link, link),
        linkSent: t.linkSent("anna@kavro.example"),
        error: forEach(
          ["invalidCredentials", "invalidCode", "linkGone", "rateLimited", "offline", "unknown"],
          t.error,
        ),
        notice: forEach(["loggedOut", "loginBroken", "accountDeleted", "linkGone"], t.notice),
      }}
    />
  );
}

/**
 * Written out without a spread, so a further entry in this catalog has to be listed by hand. The
 * tabs come from the app's own `TABS`, and a tab added there gets its row text here at once.
 */
function TabTexts() {
  const t = useT(tabMessages);
  // A finished label, not a key. `tabUnread` and `tabOffline` build on the label, so it is looked
  // up once and handed to both.
  const messages = t.tab("beskeder");
  return (
    <Entries
      title="tabMessages"
      texts={{
        tab: forEach(TABS, ({ key }) => t.tab(key)),
        tabUnread: forEach([1, 12], (n) => t.tabUnread(messages, n)),
        tabOffline: t.tabOffline(messages),
      }}
    />
  );
}

/**
 * `as const` keeps the words as literal types. Without it the list would be a `string[]`, and a
 * function that accepts only certain words couldn't take its values.
 */
const POST_ACTIONS = [
  "edit",
  "hide",
  "unhide",
  "pin",
  "unpin",
  "makePublic",
  "makePrivate",
  "participants",
  "addToDocuments",
  "flag",
  "delete",
] as const;

/**
 * The pairs 1 and 3 show singular and plural for each count. In `showImage(2, 5)` and
 * `playVideoN(2, 5)` the two numbers differ, so it can be seen which is the position and which the
 * total.
 */
function PostTexts() {
  const t = useT(postMessages);
  const apps = useT(appCardMessages);
  // `t.moderation` returns an object of texts for one mode, which `Entries` couldn't draw. The
  // values are joined into one string here, and `forEach` then joins the three modes with the same
  // sign. With two texts to a mode, the row would read as six equal parts with no mark between the
  // modes.
  const moderation = (mode: "delete" | "hide" | "flag") => Object.values(t.moderation(mode)).join(" · ");
  return (
    <>
      <Entries
        title="postMessages"
        texts={{
          ...t,
          images: forEach([1, 3], t.images),
          reactions: forEach([1, 3], t.reactions),
          comments: forEach([1, 3], t.comments),
          sentTo: t.sentTo("Anna"),
          openGroup: t.openGroup("Haven"),
          fromGroup: t.fromGroup("Haven"),
          menu: forEach(POST_ACTIONS, t.menu),
          moderation: forEach(["delete", "hide", "flag"], moderation),
          parentGroupAdmin: t.parentGroupAdmin("Haven"),
          membersCount: forEach([1, 3], t.membersCount),
          invitedTo: t.invitedTo("Haven"),
          postBy: t.postBy("Anna"),
          resultOnCloseAt: t.resultOnCloseAt("5. februar kl. 19.30"),
          votes: forEach([1, 3], t.votes),
          closes: t.closes("5. februar kl. 19.30"),
          optionPercent: t.optionPercent("Lørdag", 40),
          gapComments: forEach([1, 3], t.gapComments),
          gapReplies: t.gapReplies(3),
          pickFolderFor: t.pickFolderFor("referat.pdf"),
          showImage: t.showImage(2, 5),
          playVideoN: t.playVideoN(2, 5),
          openFile: t.openFile("referat.pdf"),
          shareFile: t.shareFile("referat.pdf"),
        }}
      />
      <Entries
        title="appCardMessages"
        texts={{
          ...apps,
          via: apps.via("Lån"),
          viaTitle: apps.viaTitle("Lån"),
          postedByApp: apps.postedByApp("Lån"),
          commentedByApp: apps.commentedByApp("Lån"),
          cardLabel: apps.cardLabel("Lån"),
          unavailable: apps.unavailable("Lån"),
        }}
      />
    </>
  );
}

/**
 * `hour` gets its number as text with the zero in front, "07", so the catalog isn't asked to pad
 * it. The three presets are listed by hand.
 */
function NotificationSettingsTexts() {
  const t = useT(notificationSettingsMessages);
  // Just the ids, taken from the list the preferences use. The label and the help text run over
  // the same ids in the same order, so the third part of one row belongs to the third part of the
  // other.
  const categories = CATEGORIES.map(({ id }) => id);
  return (
    <Entries
      title="notificationSettingsMessages"
      texts={{
        ...t,
        category: forEach(categories, t.category),
        categoryHelp: forEach(categories, t.categoryHelp),
        pushFor: t.pushFor("Omtaler"),
        emailFor: t.emailFor("Omtaler"),
        hour: t.hour("07"),
        preset: forEach(["mig", "lydloes", "tilpasset"], t.preset),
      }}
    />
  );
}

/**
 * `heading` and `gone` take two arguments, and a row can vary just one of them with `forEach`.
 * Each is therefore split over two rows: `heading` with `true` and `postHeading` with `false` give
 * 2 × 3 = 6 texts, while `gone` and `unreachable` give 2 × 2 = 4. An object holds one value for a
 * key, so the second half needs a name of its own.
 */
function DecisionTexts() {
  const t = useT(decisionMessages);
  // `true` stands for a comment and `false` for a post, in line with the two heading rows below.
  const comment = [true, false];
  // `null` is the case where nothing was hidden or deleted. `as const` keeps the two words as
  // literal types beside it; otherwise the list would widen to `string | null`.
  const removals = ["hidden", "deleted", null] as const;
  return (
    <Entries
      title="decisionMessages"
      texts={{
        ...t,
        heading: forEach(removals, (removal) => t.heading(true, removal)),
        postHeading: forEach(removals, (removal) => t.heading(false, removal)),
        inGroup: t.inGroup("Haven"),
        rule: t.rule(2, "Ingen salg"),
        moderatorNote: t.moderatorNote("Skriv gerne igen"),
        rephrase: forEach(comment, t.rephrase),
        seeInThread: forEach(comment, t.seeInThread),
        gone: forEach(comment, (one) => t.gone(one, true)),
        unreachable: forEach(comment, (one) => t.gone(one, false)),
      }}
    />
  );
}

/**
 * The categories come from the emoji code, in its order. "sol" is used for both the results text
 * and the text for no match, so the two can be compared for the same search.
 */
function EmojiTexts() {
  const t = useT(emojiMessages);
  return (
    <Entries
      title="emojiMessages"
      texts={{
        ...t,
        allReactions: t.allReactions(12),
        emojiResults: t.emojiResults("sol"),
        noEmojiMatch: t.noEmojiMatch("sol"),
        emojiCategory: forEach(EMOJI_CATEGORY_KEYS, t.emojiCategory),
      }}
    />
  );
}

/**
 * Shared by `GroupListTexts` and `GroupTexts`, whose catalogs each have a `privacy` entry of their
 * own. The same three values in the same order make those rows easy to compare.
 */
const PRIVACY = ["public_group", "private_group", "secret_group"] as const;
/**
 * Listed here by hand for `t.tab`, so a new group tab needs its key added before its label shows
 * on the page.
 */
const GROUP_TABS = [
  "opslag",
  "om",
  "begivenheder",
  "medlemmer",
  "medier",
  "dokumenter",
  "undergrupper",
  "emojis",
] as const;
/**
 * Used for both `toggleLabel` and `toggleHint`, so the parts of the two rows match by position.
 */
const NOTIFIED_OF = ["posts", "comments", "events", "aboutMe"] as const;

/**
 * `sortBy` and `sortByPublic` take the label that `t.sort` returns, not the key "largest".
 * `groupCount` gets the number twice, as a number and as text: the first lets the wording follow
 * the count, the second is ready to be printed.
 */
function GroupListTexts() {
  const t = useT(groupsMessages);
  // Both entries of the fold row are written out, with no spread before them. Another text in that
  // catalog has to be added there to be seen.
  const fold = useT(foldMessages);
  const welcome = useT(welcomeMessages);
  return (
    <>
      <Entries title="foldMessages" texts={{ foldIn: fold.foldIn("Nuuk"), foldOut: fold.foldOut("Nuuk") }} />
      <Entries
        title="welcomeMessages"
        texts={{
          ...welcome,
          invitedBy: welcome.invitedBy("Anna"),
          recommends: welcome.recommends("Anna"),
          joinGroup: welcome.joinGroup("Nuuk"),
          applyTo: welcome.applyTo("Nuuk"),
          joinedGroup: welcome.joinedGroup("Nuuk"),
          requestSentTo: welcome.requestSentTo("Nuuk"),
        }}
      />
      <Entries
        title="groupsMessages"
        texts={{
          ...t,
          unread: forEach([1, 3], t.unread),
          moveGroup: t.moveGroup("Nuuk"),
          moved: t.moved("Nuuk", 2, 7),
          sort: forEach(["recommended", "largest", "newest", "nearest"], t.sort),
          sortBy: t.sortBy(t.sort("largest")),
          sortByPublic: t.sortByPublic(t.sort("largest")),
          privacy: forEach(PRIVACY, t.privacy),
          groupCount: forEach([1, 12], (n) => t.groupCount(n, String(n))),
          withoutLocation: t.withoutLocation("12"),
          subGroupOf: t.subGroupOf("Nuuk › Skolen"),
          manageGroup: t.manageGroup("Nuuk"),
          manageGroupWaiting: forEach([1, 3], (n) => t.manageGroupWaiting("Nuuk", n)),
        }}
      />
    </>
  );
}

/**
 * `channelChoice` has three cases, `null`, `true` and `false`, so leaving out `null` would hide
 * one wording. `matches` takes text and not a number, because a count such as "24+" has to fit.
 * `membersTotal` gets the printed count and the number behind it, much like `groupCount` in
 * `GroupListTexts`.
 */
function GroupTexts() {
  const t = useT(groupMessages);
  return (
    <Entries
      title="groupMessages"
      texts={{
        ...t,
        privacy: forEach(PRIVACY, t.privacy),
        privacyText: forEach(PRIVACY, t.privacyText),
        membersA11y: t.membersA11y("23 medlemmer"),
        created: t.created("februar 2024"),
        parentGroup: t.parentGroup("Nuuk, Skolen"),
        role: forEach(["admin", "moderator", "member"], t.role),
        tab: forEach(GROUP_TABS, t.tab),
        withdrawBody: t.withdrawBody("Nuuk"),
        leaveBody: t.leaveBody("Nuuk"),
        inviteTo: t.inviteTo("Nuuk"),
        answerTo: t.answerTo("Hvor bor du?"),
        partOf: t.partOf("Nuuk › Skolen"),
        subgroups: forEach([1, 3], t.subgroups),
        toggleLabel: forEach(NOTIFIED_OF, t.toggleLabel),
        toggleHint: forEach(NOTIFIED_OF, t.toggleHint),
        channel: forEach(["pushOverride", "emailOverride"], t.channel),
        channelChoice: forEach([null, true, false], t.channelChoice),
        welcomeTo: t.welcomeTo("Nuuk"),
        welcomeFrom: t.welcomeFrom("Nuuk"),
        noMembersNamed: t.noMembersNamed("Ole"),
        membersTotal: forEach([1, 23], (n) => t.membersTotal(`${n} medlemmer`, n)),
        matches: forEach(["1", "24+"], t.matches),
        noSubgroupsMatch: t.noSubgroupsMatch("kor"),
        galleryItem: t.galleryItem("Billede", 3, 12, "Anna"),
        noEmojisYet: forEach([true, false], t.noEmojisYet),
        emojiA11y: t.emojiA11y("glad_kat", "Anna"),
        addedBy: t.addedBy("Anna"),
        deleteEmoji: t.deleteEmoji("glad_kat"),
        deleteEmojiBody: t.deleteEmojiBody("glad_kat"),
        shortcodeConflict: forEach(["standard", "group", "invalid"], t.shortcodeConflict),
      }}
    />
  );
}

/**
 * Several entries take other texts of this catalog: `wizardChangeLabel` gets `t.stepType`, and
 * `proposalSubGroups` gets a list of two names. `tabsSummary` takes three arguments that change
 * together, so its two examples are written out and joined by hand; the second has an empty list
 * of tabs. `postsSummary` gets the same flag twice, which shows both allowed and neither allowed.
 */
function NewGroupTexts() {
  const t = useT(createGroupMessages);
  // One, two and a larger number, for wordings that depend on the count. `rulesSummary` puts a 0
  // in front, so it runs over 0, 1, 2 and 12 and also shows the text for no rules.
  const numbers = [1, 2, 12];
  return (
    <>
      <Entries
        title="createGroupMessages"
        texts={{
          ...t,
          subGroupOf: t.subGroupOf("Nuuk"),
          removeSubGroup: t.removeSubGroup(1),
          subGroupPlaceholder: t.subGroupPlaceholder(1),
          ruleTitle: t.ruleTitle(1),
          ruleBody: forEach(numbers, t.ruleBody),
          removeRule: t.removeRule(1),
          question: t.question(1),
          removeQuestion: t.removeQuestion(1),
          wizardStepOf: t.wizardStepOf(2, 8),
          wizardChangeLabel: t.wizardChangeLabel(t.stepType),
          proposalOneSubGroup: t.proposalOneSubGroup(t.subBoard),
          proposalSubGroups: t.proposalSubGroups([t.subBoard, t.subOrganisers]),
          rulesSummary: forEach([0, ...numbers], (n) => t.rulesSummary(n, n)),
          postsSummary: forEach([true, false], (allowed) => t.postsSummary(allowed, allowed)),
          tabsSummary: [
            t.tabsSummary("members", [t.tabMedia, t.tabEvents], "members"),
            t.tabsSummary("moderators_only", [], "admins_only"),
          ].join(" · "),
          inviteCreated: t.inviteCreated("Nuuk"),
        }}
      />
      <Entries title="approvalMessages" texts={useT(approvalMessages)} />
      <Entries title="coverMessages" texts={useT(coverMessages)} />
      <Entries title="placeStepMessages" texts={useT(placeStepMessages)} />
    </>
  );
}

/**
 * Event texts fill several catalogs. Three of them have components of their own below, and those
 * return their entries without a surrounding view or a single one, so all of them stand in the
 * same column. The order in the JSX is the order on the page.
 */
function EventTexts() {
  const t = useT(eventMessages);
  // `noteCount(12, 500)` gives the length so far and then the limit, and `noteLimit` repeats the
  // same 500, so the two texts describe the same note.
  const attendance = useT(attendanceMessages);
  // The entries that need an argument take the place of a question in the list. They all get 2, so
  // the labels read as if they belonged to one question.
  const faq = useT(eventFaqMessages);
  return (
    <>
      <Entries
        title="eventMessages"
        texts={{
          ...t,
          dateAtTime: t.dateAtTime("5. februar", "19.30"),
          monthShort: forEach(MONTHS, t.monthShort),
          posts: forEach([1, 1234], t.posts),
          whose: forEach(["all", "mine"], t.whose),
          when: forEach(["upcoming", "past"], t.when),
          rsvp: forEach(["going", "interested", "not_going"], t.rsvp),
          moreChoices: t.moreChoices(t.signUp),
          deleteBody: t.deleteBody("Sommerfest"),
          places: t.places(3, 5),
          goingTab: t.goingTab(3),
          interestedTab: t.interestedTab(2),
          membersOnlyOne: forEach(["Kavro", "Fælleshaven"], t.membersOnlyOne),
        }}
      />
      <Entries
        title="attendanceMessages"
        texts={{
          ...attendance,
          questionLabel: attendance.questionLabel("Hvor bor du?"),
          noteCount: attendance.noteCount(12, 500),
          noteLimit: attendance.noteLimit(500),
        }}
      />
      <InviteOnlyTexts />
      <Entries title="eventEditMessages" texts={useT(eventEditMessages)} />
      <EventFormTexts />
      <CalendarTexts />
      <Entries
        title="eventFaqMessages"
        texts={{
          ...faq,
          questionOf: faq.questionOf(2),
          answerOf: faq.answerOf(2),
          moveUp: faq.moveUp(2),
          moveDown: faq.moveDown(2),
          remove: faq.remove(2),
        }}
      />
      <Entries title="discussionMessages" texts={useT(discussionMessages)} />
    </>
  );
}

/**
 * Numbers reach this catalog in two forms. `tooMany("5.000")` and `attendingOf("3", "20")` take
 * text that is already formatted, while `approvedN(3)` and `charCount(12, 500)` take plain
 * numbers. The compiler tells them apart, so a sample can't be changed from one form to the other
 * freely.
 */
function InviteOnlyTexts() {
  // `preview` takes three counts and is called twice by hand: with 1, 1, 1 for the singular forms
  // and with 2, 0, 3 for plural and zero. `savedList` holds its first two counts at 2 and 1 and
  // varies the third over 0, 1 and 2.
  const t = useT(inviteOnlyMessages);
  const name = "Anna";
  return (
    <Entries
      title="inviteOnlyMessages"
      texts={{
        ...t,
        inviteOffBody: forEach([1, 3], t.inviteOffBody),
        preview: `${t.preview(1, 1, 1)} · ${t.preview(2, 0, 3)}`,
        lineN: t.lineN(3),
        goToLine: t.goToLine(3),
        alsoOnLine: t.alsoOnLine(1),
        tooMany: t.tooMany("5.000"),
        diff: t.diff(2, 1),
        addedList: t.addedList(2),
        removedList: t.removedList(1),
        savedList: forEach([0, 1, 2], (approved) => t.savedList(2, 1, approved)),
        attendingOf: t.attendingOf("3", "20"),
        restCounts: t.restCounts("2", "15"),
        showMoreInvitees: t.showMoreInvitees("500"),
        requestsTab: t.requestsTab(3),
        approveOne: t.approveOne(name),
        declineOne: t.declineOne(name),
        approveAnywayOne: t.approveAnywayOne(name),
        select: t.select(name),
        approveSelected: t.approveSelected(3),
        declineSelected: t.declineSelected(3),
        requestedAt: t.requestedAt("5. februar kl. 19.30"),
        declinedAt: t.declinedAt("5. februar kl. 19.30"),
        writeTo: t.writeTo(name),
        moreSharedGroups: t.moreSharedGroups(2),
        approvedN: t.approvedN(3),
        declinedN: t.declinedN(3),
        declineTitle: forEach([1, 2], t.declineTitle),
        charCount: t.charCount(12, 500),
        removeAttendee: t.removeAttendee(name),
        removeTitle: t.removeTitle(name),
      }}
    />
  );
}

/**
 * `signupJoinsGroup` is given two names, so the sentence can be checked with more than one. The
 * two organizer texts that need a person get the same one.
 */
function EventFormTexts() {
  const form = useT(eventFormMessages);
  const organizer = useT(eventOrganizerMessages);
  return (
    <>
      <Entries
        title="eventFormMessages"
        texts={{ ...form, signupJoinsGroup: forEach(["Kavro", "Fælleshaven"], form.signupJoinsGroup) }}
      />
      <Entries
        title="eventOrganizerMessages"
        texts={{
          ...organizer,
          addEditor: organizer.addEditor("Anna"),
          removeEditor: organizer.removeEditor("Anna"),
        }}
      />
    </>
  );
}

/**
 * `dayNamesShort` takes no arguments but is still a function, so it has to be called before it can
 * be shown. It returns a list; without the `join`, React would draw the names with nothing between
 * them.
 */
function CalendarTexts() {
  const t = useT(calendarMessages);
  return <Entries title="calendarMessages" texts={{ ...t, dayNamesShort: t.dayNamesShort().join(" · ") }} />;
}

/**
 * `folderA11y` gets the folder's name and a finished count from `t.fileCount(3)`, so the plural is
 * chosen by the same entry that makes the count row.
 */
function DocumentTexts() {
  const t = useT(documentMessages);
  return (
    <Entries
      title="documentMessages"
      texts={{
        ...t,
        deleteBody: t.deleteBody("Referat"),
        inFolderA11y: t.inFolderA11y("Referater"),
        uploadTo: t.uploadTo("Referater"),
        fileCount: forEach([1, 3], t.fileCount),
        folderA11y: t.folderA11y("Referater", t.fileCount(3)),
        moreOptionsFor: t.moreOptionsFor("Referat"),
        allDocumentsIn: t.allDocumentsIn("Nuuk"),
      }}
    />
  );
}

/**
 * Keys for `adminPage` and `adminPageHelp`. Both run over this list, so the title and the help of
 * a page have the same position in their rows. The literal types are kept by `as const`; the list
 * is kept by hand.
 */
const ADMIN_PAGES = [
  "anmodninger",
  "medlemmer",
  "invitationer",
  "moderering",
  "spam",
  "massepost",
  "indstillinger",
  "faner",
  "undergrupper",
  "statistik",
  "bot",
] as const;

/**
 * The four section keys are used by one entry only, so they stand where they are needed, with
 * their own `as const`.
 */
function AdministrationTexts() {
  const admin = useT(adminMessages);
  // `joinCount` is tried with 0, 1 and 2, which covers none, singular and plural. `sentOn` and
  // `sentA11y` get the same date as finished text, so the two can be compared.
  const invites = useT(inviteMessages);
  return (
    <>
      <Entries
        title="adminMessages"
        texts={{
          ...admin,
          adminPage: forEach(ADMIN_PAGES, admin.adminPage),
          adminPageHelp: forEach(ADMIN_PAGES, admin.adminPageHelp),
          adminSection: forEach(
            ["medlemmer", "indhold", "gruppen", "vaerktoejer"] as const,
            admin.adminSection,
          ),
        }}
      />
      <Entries
        title="inviteMessages"
        texts={{
          ...invites,
          sendInvitationTo: invites.sendInvitationTo("anna@kavro.example"),
          invitationSentTo: invites.invitationSentTo("Anna"),
          joinCount: forEach([0, 1, 2], invites.joinCount),
          sentOn: invites.sentOn("5. feb. 2026"),
          sentA11y: invites.sentA11y("Anna", "5. feb. 2026"),
          deleteInvitationBody: invites.deleteInvitationBody("Anna"),
        }}
      />
    </>
  );
}

/**
 * Five catalogs for those who look after a group, each read into its own variable because each has
 * entries to call. The rows follow the order of the JSX, which differs from the order of the
 * hooks; moving a block in the JSX changes the page and nothing else.
 */
function ModeratorTexts() {
  // `sanction` returns an object of texts, joined here with " — " while `forEach` puts " · "
  // between the sanctions, so it can be seen where one ends and the next begins. In `removalAlso`
  // each value is itself a list of groups: one group first, then three, to show how the names are
  // strung together.
  const members = useT(memberPageMessages);
  // A status reaches `reviewedBy` as the label from `flagStatus`, not as the key "post_deleted".
  // `switchToTitle` is fed the label of a mode in the same way. The statuses themselves come from
  // `FLAG_TABS`, so the row follows the tabs used in moderation.
  const flags = useT(moderationMessages);
  // `withCount` adds a number to a label that `spamStatus` has already made, so the row shows the
  // tab "pending" with a count of 3.
  const reports = useT(dmReportMessages);
  // `ago` depends on a number and a unit, so one `forEach` runs inside another: the inner one
  // takes the four units for 1, then again for 2, which makes eight texts in a row. `as const`
  // keeps the units as literal types, as the arrow function doesn't say which words it accepts.
  // `requestedA11y` uses the same entry for its spoken time.
  const requests = useT(requestMessages);
  // `alsoLeaves` expects the groups as one finished piece of text. The sample is put together with
  // the catalog's own `and`, so the joining word follows the language of the sentence around it.
  const audience = useT(audienceMessages);
  return (
    <>
      <Entries
        title="requestMessages"
        texts={{
          ...requests,
          requestsHeading: requests.requestsHeading(3),
          requested: requests.requested("5m"),
          requestedA11y: requests.requestedA11y("Anna", requests.ago(5, "minute")),
          ago: forEach([1, 2], (n) =>
            forEach(["minute", "hour", "day", "week"] as const, (unit) => requests.ago(n, unit)),
          ),
          approveName: requests.approveName("Anna"),
          rejectName: requests.rejectName("Anna"),
          moreActionsFor: requests.moreActionsFor("Anna"),
          banTitle: requests.banTitle("Anna"),
          banBody: requests.banBody("Anna"),
        }}
      />
      <Entries
        title="memberPageMessages"
        texts={{
          ...members,
          role: forEach(["member", "moderator", "admin"], members.role),
          section: forEach(MEMBER_SECTIONS, members.section),
          bannedUntil: members.bannedUntil("5. feb. 2026"),
          makeAdminTitle: members.makeAdminTitle("Anna"),
          liftSuspensionBody: members.liftSuspensionBody("Anna"),
          sanction: forEach(SANCTIONS, (sanction) =>
            Object.values(members.sanction(sanction, "Anna")).join(" — "),
          ),
          removalAlso: forEach([["Kor"], ["Kor", "Have", "Bier"]], (groups) =>
            members.removalAlso("Anna", groups),
          ),
          removalUnknown: members.removalUnknown("Anna"),
        }}
      />
      <Entries
        title="moderationMessages"
        texts={{
          ...flags,
          reportedBy: flags.reportedBy("Anna"),
          copyDeleted: forEach([false, true], flags.copyDeleted),
          copyEdited: forEach([false, true], flags.copyEdited),
          modeLabel: forEach(["flag_mode", "approval_mode"], flags.modeLabel),
          modeHelp: forEach(["flag_mode", "approval_mode"], flags.modeHelp),
          switchToTitle: flags.switchToTitle(flags.modeLabel("approval_mode")),
          flagStatus: forEach(FLAG_TABS, flags.flagStatus),
          ruleRef: flags.ruleRef(2, "Ingen salg"),
          reviewedBy: flags.reviewedBy(flags.flagStatus("post_deleted"), "Anna"),
        }}
      />
      <Entries
        title="dmReportMessages"
        texts={{
          ...reports,
          spamStatus: forEach(SPAM_TABS, reports.spamStatus),
          withCount: reports.withCount(reports.spamStatus("pending"), 3),
          reported: reports.reported("Anna", "Ole"),
          reportedAgo: reports.reportedAgo("5m"),
          onlyTheirMessages: reports.onlyTheirMessages("Ole"),
          handledBy: reports.handledBy("Anna"),
          seeMemberA11y: reports.seeMemberA11y("Ole"),
        }}
      />
      <Entries
        title="audienceMessages"
        texts={{
          ...audience,
          membersOnlyMarker: audience.membersOnlyMarker("Nuuk"),
          alsoLeaves: audience.alsoLeaves(`Kor ${audience.and} Have`),
        }}
      />
    </>
  );
}

/**
 * `sortNewest` is a plain text, so it is passed to `sortPostsBy` without being called. `results`
 * gets 0, 1 and 2, while `noResults` is a separate entry that names what was searched for.
 */
function SearchTexts() {
  const search = useT(searchMessages);
  const feed = useT(groupFeedMessages);
  return (
    <>
      <Entries
        title="groupFeedMessages"
        texts={{ ...feed, sortPostsBy: feed.sortPostsBy(feed.sortNewest) }}
      />
      <Entries
        title="searchMessages"
        texts={{
          ...search,
          removeRecent: search.removeRecent("kor"),
          inGroup: search.inGroup("Nuuk"),
          postInGroup: search.postInGroup("Nuuk"),
          noResults: search.noResults("kor"),
          results: forEach([0, 1, 2], search.results),
          scopedTo: search.scopedTo("Nuuk"),
          removeScope: search.removeScope("Nuuk"),
        }}
      />
    </>
  );
}

/**
 * `newPosts` shows singular and plural. The time for `updated` is passed as finished text, so the
 * catalog decides the words around it but not how the hour is written.
 */
function FeedTexts() {
  const feed = useT(feedMessages);
  const news = useT(newsMessages);
  return (
    <>
      <Entries title="feedMessages" texts={{ ...feed, newPosts: forEach([1, 2], feed.newPosts) }} />
      <Entries title="feedPromptMessages" texts={useT(feedPromptMessages)} />
      <Entries
        title="newsMessages"
        texts={{ ...news, updated: news.updated("14.05"), fewerFrom: news.fewerFrom("By-TV") }}
      />
    </>
  );
}

/**
 * One person and one group are used through all the examples, so `systemRenamed` and similar texts
 * read like parts of the same conversation. Both names go into `backToNamed`, which is tried with
 * a person and with a group.
 */
function MessageTexts() {
  // `conversationCount` gets a flag that is true just for 50, so the calls are 1 and 3 with
  // `false`, then 50 with `true`. `replyingTo` is tried with a name and with the catalog's own
  // `yourself`, and `reportSeenBy` with a group and with `null`. `postParticipants` starts from 0
  // to show the text for nobody.
  const t = useT(dmMessages);
  const sender = useT(whoCanMessageMessages);
  const card = useT(profileCardMessages);
  // Just one entry is taken out, and the last block lists it alone. Anything else this catalog
  // came to hold wouldn't be shown unless it were read here and added there.
  const { failed } = useT(recipientSearchMessages);
  const name = "Anna";
  const group = "Fælleshaven";
  return (
    <>
      <Entries
        title="dmMessages"
        texts={{
          ...t,
          backToNamed: forEach([name, group], t.backToNamed),
          yourselfTitle: t.yourselfTitle(name),
          conversationCount: forEach([1, 3, 50], (n) => t.conversationCount(n, n === 50)),
          attachmentKind: forEach(["image", "video", "audio", "file"], t.attachmentKind),
          declineBody: t.declineBody(name),
          people: forEach([1, 3], t.people),
          systemLeft: t.systemLeft(name),
          systemRejoined: t.systemRejoined(name),
          fromMessenger: t.fromMessenger(name),
          systemRemoved: t.systemRemoved(name),
          systemAdded: t.systemAdded(name),
          systemRenamed: t.systemRenamed(name, group),
          systemNameCleared: t.systemNameCleared(name),
          systemUpdated: t.systemUpdated(name),
          attachedCount: forEach([1, 3], t.attachedCount),
          wantsToMessageYou: t.wantsToMessageYou(name),
          replyingTo: forEach([name, t.yourself], t.replyingTo),
          recentVideo: t.recentVideo(1),
          recentPhoto: t.recentPhoto(1),
          groupConversation: forEach([1, 3], t.groupConversation),
          groupChatFor: t.groupChatFor(group),
          bothInGroup: t.bothInGroup(group),
          bothInGroups: t.bothInGroups(3),
          peopleSection: t.peopleSection(3),
          andMoreMembers: forEach([1, 3], t.andMoreMembers),
          sharedGroupsLine: t.sharedGroupsLine([group, "Nuuk"]),
          reportSeenBy: forEach([group, null], t.reportSeenBy),
          alsoBlocked: t.alsoBlocked(name),
          alreadyReported: t.alreadyReported(name),
          cannotReport: t.cannotReport(name),
          alreadyReportedStaff: t.alreadyReportedStaff(name),
          alsoBlock: t.alsoBlock(name),
          wroteBeforeLeft: t.wroteBeforeLeft(name),
          groupMembers: t.groupMembers(group),
          postParticipants: forEach([0, 21], t.postParticipants),
          noRecipients: t.noRecipients(name),
          selectAllFrom: t.selectAllFrom(group),
        }}
      />
      <Entries
        title="whoCanMessageMessages"
        texts={{
          ...sender,
          onlySharedGroups: sender.onlySharedGroups(name),
          organizerOf: sender.organizerOf("Sommerfest"),
          askedToJoin: sender.askedToJoin("Sommerfest"),
        }}
      />
      <Entries
        title="profileCardMessages"
        texts={{ ...card, memberSince: card.memberSince("februar 2024") }}
      />
      <Entries
        title="recipientSearchMessages"
        texts={{ failed: forEach(["offline", "kavro", "noAccess", "signedOut"], failed) }}
      />
    </>
  );
}

/**
 * Upload texts are built in two steps: `post.imageN(1)` makes the name of the picture, and
 * `couldNotUpload` and `uploadingA11y` put it into their sentences. Options, pictures and videos
 * are numbered from 1 in these samples.
 */
function ComposerTexts() {
  const comment = useT(commentComposerMessages);
  // `pollSummary` joins two finished texts, the rule for showing results and the closing time,
  // with a flag that is tried both ways. `advancedWith` gets a label from `post.results` too, so a
  // changed label shows in all the rows that contain it.
  const post = useT(postComposerMessages);
  // 3 May 2026 at 09:05 in local time: `Date` counts months from 0, so 4 is May. Day, hour and
  // minute are single digits, which shows whether a wording adds zeros. A fixed date keeps the
  // page the same from one day to the next.
  const closesAt = new Date(2026, 4, 3, 9, 5);
  // The third argument is true for offsets above 1. Offsets 0 and 1 therefore pass `false` and 2
  // passes `true`, while the date stays the same in all three calls.
  const day = (offset: number) => post.day(offset, closesAt, offset > 1);
  // Closing time for the day two ahead, built from the text that `day(2)` returns and the date. It
  // is made once and used both in its own row and inside the poll summary.
  const closes = post.closeTime(day(2), closesAt);
  return (
    <>
      <Entries
        title="commentComposerMessages"
        texts={{
          ...comment,
          replyingTo: comment.replyingTo("Anna"),
          mentionTrimmed: comment.mentionTrimmed("Anna"),
          mention: comment.mention("Anna"),
        }}
      />
      <Entries
        title="postComposerMessages"
        texts={{
          ...post,
          inGroup: forEach(["Fælleshaven", "Løbeklubben"], post.inGroup),
          results: forEach(["always", "on_vote", "on_close", "staff_only"], post.results),
          issue: forEach(["closeAtRequired", "closeAtPast"], post.issue),
          day: forEach([0, 1, 2], day),
          closeTime: closes,
          pollSummary: forEach([true, false], (atClose) =>
            post.pollSummary(post.results("on_close"), closes, atClose),
          ),
          option: post.option(1),
          removeOption: post.removeOption(1),
          advancedWith: post.advancedWith(post.results("on_vote")),
          hourA11y: post.hourA11y(9),
          minuteChip: post.minuteChip(0),
          minuteA11y: post.minuteA11y(15),
          uploadFailed: forEach(["video", "image", "file"], post.uploadFailed),
          imageN: post.imageN(1),
          videoN: post.videoN(1),
          couldNotUpload: post.couldNotUpload(post.imageN(1)),
          uploadingA11y: post.uploadingA11y(post.imageN(1)),
          removeImage: post.removeImage(1),
        }}
      />
    </>
  );
}

/**
 * Example: with `[1, 3]` and `t.votes`, the result is the text for 1, then " · ", then the text
 * for 3. An empty list gives an empty string. The entry is passed as a bare function, cut off from
 * its catalog, so it must not rely on `this`.
 */
function forEach<Value>(values: readonly Value[], text: (value: Value) => string): string {
  // The arrow function passes the value alone. Given directly to `map`, an entry would also
  // receive the index and the array, and one with an optional second parameter would take the
  // index for it.
  return values.map((value) => text(value)).join(" · ");
}

/** An entry that takes arguments isn't a text yet: the compiler asks for an example of it. */
function Entries({ title: heading, texts }: { title: string; texts: Record<string, ReactNode> }) {
  // The colours come from the theme, so the rows change with it. The headings carry a fixed size
  // and weight.
  const theme = useTheme();
  // Rows come in the order of the object's keys. An example that replaces a spread entry keeps
  // that entry's place, so a catalog is listed in its own order, and a key that isn't in the
  // catalog, such as `postHeading`, comes last. Keys are unique within an object, which makes them
  // fit as React keys. The text may be a string, an element or an array, since it is drawn as a
  // child of `Text`.
  return (
    <View style={{ gap: 4 }}>
      <Text role="heading" style={{ color: theme.text, fontSize: 18, fontWeight: "600" }}>
        {heading}
      </Text>
      {Object.entries(texts).map(([key, text]) => (
        <View key={key} style={{ flexDirection: "row", flexWrap: "wrap", columnGap: 8 }}>
          <Text style={{ minWidth: 150, color: theme.muted, fontSize: 12 }}>{key}</Text>
          <Text style={{ flex: 1, minWidth: 180, color: theme.text, fontSize: 14 }}>{text}</Text>
        </View>
      ))}
    </View>
  );
}
