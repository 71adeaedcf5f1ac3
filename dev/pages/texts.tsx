import type { ReactNode } from "react";
import { View } from "react-native";
import { feedbackMessages } from "@/account/feedbackMessages";
import { mitidMessages } from "@/account/mitidMessages";
import { profileMessages } from "@/account/profileMessages";
import { groupSettingsMessages } from "@/admin/groupSettingsMessages";
import { eventMessages } from "@/events/eventMessages";
import { groupMessages } from "@/groups/groupMessages";
import { groupsMessages } from "@/groups/groupsMessages";
import { tabMessages } from "@/shell/dock/tabMessages";
import { TABS } from "@/shell/paths";
import { placePickerMessages } from "@/shell/placePicker/placePickerMessages";
import { loginMessages } from "@/start/loginMessages";
import { refreshMessages } from "@/ui/headers/refreshMessages";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { formatMessages } from "@/ui/text/formatMessages";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { sharedErrorMessages } from "@/ui/text/sharedErrorMessages";
import { useTheme } from "@/ui/theme";

export const title = "Texts";

/** Every entry of every catalog. */
export function Page() {
  return (
    <View style={{ padding: 12, gap: 16 }}>
      <SharedTexts />
      <FormatTexts />
      <SignInTexts />
      <TabTexts />
      <Entries title="placePickerMessages" texts={useT(placePickerMessages)} />
      <Entries title="mitidMessages" texts={useT(mitidMessages)} />
      <Entries title="feedbackMessages" texts={useT(feedbackMessages)} />
      <Entries title="profileMessages" texts={useT(profileMessages)} />
      <Entries title="refreshMessages" texts={useT(refreshMessages)} />
      <Entries title="groupsMessages" texts={useT(groupsMessages)} />
      <Entries title="groupMessages" texts={useT(groupMessages)} />
      <Entries title="groupSettingsMessages" texts={useT(groupSettingsMessages)} />
      <Entries title="eventMessages" texts={useT(eventMessages)} />
    </View>
  );
}

function SharedTexts() {
  const common = useT(commonMessages);
  const settings = useT(settingsMessages);
  const errors = useT(sharedErrorMessages);
  return (
    <>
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

const MONTHS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12];
const WEEKDAYS = [0, 1, 2, 3, 4, 5, 6];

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

function SignInTexts() {
  const t = useT(loginMessages);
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

function TabTexts() {
  const t = useT(tabMessages);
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

function forEach<Value>(values: readonly Value[], text: (value: Value) => string): string {
  return values.map((value) => text(value)).join(" · ");
}

/** An entry that takes arguments isn't a text yet: the compiler asks for an example of it. */
function Entries({ title: heading, texts }: { title: string; texts: Record<string, ReactNode> }) {
  const theme = useTheme();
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
