import { View } from "react-native";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { formatMessages } from "@/ui/text/formatMessages";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { sharedErrorMessages } from "@/ui/text/sharedErrorMessages";
import { useTheme } from "@/ui/theme";

export const title = "Texts";

/** Every entry of the common catalogs. */
export function Page() {
  const common = useT(commonMessages);
  const settings = useT(settingsMessages);
  const errors = useT(sharedErrorMessages);
  const format = useT(formatMessages);
  return (
    <View style={{ padding: 12, gap: 16 }}>
      <Entries
        title="Common"
        texts={{
          ...common,
          backTo: common.backTo("Nuuk"),
          reactWith: common.reactWith("👍"),
          remove: common.remove("Anna"),
        }}
      />
      <Entries
        title="Settings"
        texts={{ ...settings, waiting: [settings.waiting(1), settings.waiting(1234)] }}
      />
      <Entries
        title="Errors"
        texts={{
          ...errors,
          editLoadFailed: errors.editLoadFailed("post"),
          deleteFailed: errors.deleteFailed("comment"),
          hideFailed: errors.hideFailed("post"),
          unhideFailed: errors.unhideFailed("comment"),
          icsSeeEvent: errors.icsSeeEvent("https://kavro.example/e/1"),
        }}
      />
      <Entries
        title="Dates, counts and places"
        texts={{
          ...format,
          month: Array.from({ length: 12 }, (_, m) => format.month(m + 1)),
          weekday: Array.from({ length: 7 }, (_, w) => format.weekday(w)),
          fullDate: format.fullDate(format.weekday(1), 5, format.month(2), 2024),
          dateAtTime: format.dateAtTime("5. februar", "19.30"),
          monthYear: Array.from({ length: 12 }, (_, m) => format.monthYear(m + 1, 2024)),
          count: format.count("12", format.member(12)),
          member: [format.member(1), format.member(2)],
          attendee: [format.attendee(1), format.attendee(2)],
          interested: [format.interested(1), format.interested(2)],
          subGroup: [format.subGroup(1), format.subGroup(2)],
          tooLarge: format.tooLarge(format.imageTooLarge, "12,5 MB", 10),
          municipality: [format.municipality("København"), format.municipality("Aarhus")],
        }}
      />
    </View>
  );
}

function Entries({ title: heading, texts }: { title: string; texts: Record<string, string | string[]> }) {
  const theme = useTheme();
  return (
    <View style={{ gap: 4 }}>
      <Text role="heading" style={{ color: theme.text, fontSize: 18, fontWeight: "600" }}>
        {heading}
      </Text>
      {Object.entries(texts).map(([key, text]) => (
        <View key={key} style={{ flexDirection: "row", flexWrap: "wrap", columnGap: 8 }}>
          <Text style={{ minWidth: 150, color: theme.muted, fontSize: 12 }}>{key}</Text>
          <Text style={{ flex: 1, minWidth: 180, color: theme.text, fontSize: 14 }}>
            {typeof text === "string" ? text : text.join(" · ")}
          </Text>
        </View>
      ))}
    </View>
  );
}
