/*
 * Draws addresses as plain rows and keeps count of how many may be shown, so that a list of
 * thousands doesn't have to be laid out at once. A button below the rows raises that count until
 * the list is used up.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { spoken } from "@/ui/rows/spoken";
import { Text } from "@/ui/Text";
import { formatCount } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { MONO } from "@/ui/typography";
import { inviteOnlyMessages } from "../inviteOnlyMessages";

const FIRST = 100;
const MORE = 500;

interface AddressRow {
  /**
   * Serves as the row's key too, so an address may stand in the list only once.
   */
  email: string;
  /** What its owner has answered, and the colour of that. */
  status?: { text: string; colour: string };
}

/** Addresses one below another; of a long list only as many as the user asks for. */
export function AddressRows({ rows }: { rows: readonly AddressRow[] }) {
  const theme = useTheme();
  const t = useT(inviteOnlyMessages);
  const locale = useLocale();
  const [shown, setShown] = useState(FIRST);
  // How many the next press adds. Of 720 rows 100 are shown and the button offers 500; then 600
  // are shown and it offers 120; after that the difference is negative and the button goes away.
  const more = Math.min(MORE, rows.length - shown);
  return (
    <View>
      {rows.slice(0, shown).map(({ email, status }) => (
        <View key={email} accessible aria-label={spoken(email, status?.text)} style={styles.row}>
          <Text numberOfLines={1} style={[styles.email, { color: theme.text }]}>
            {email}
          </Text>
          {status && <Text style={[styles.status, { color: status.colour }]}>{status.text}</Text>}
        </View>
      ))}
      {more > 0 && (
        <ButtonRow
          label={t.showMoreInvitees(formatCount(more, locale))}
          onPress={() => setShown(shown + MORE)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12, minHeight: 32, paddingHorizontal: 16 },
  email: { flex: 1, fontFamily: MONO, fontSize: 13 },
  status: { fontSize: 13, fontWeight: "500" },
});
