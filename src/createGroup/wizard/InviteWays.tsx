/*
 * Lists three numbered ways to get a group going: sharing its link, inviting members and writing a
 * first post. The full web address is built once and serves the read-only field, the copy button
 * and the share button alike. The other two items only lead on, through links that the caller
 * supplies. A copy that fails is reported in a toast, while a share that ends in an error is
 * passed over in silence.
 */
import { useState, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { groupAddress } from "@/groups/groupAddress";
import { groupMessages } from "@/groups/groupMessages";
import type { Group } from "@/groups/records";
import { copyText } from "@/platform/clipboard";
import { shareText } from "@/platform/share";
import { KAVRO_URL } from "@/session/config";
import { TextField } from "@/ui/controls/TextField";
import { LiveRegion } from "@/ui/LiveRegion";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import { Help } from "../parts/Field";
import { LinkedText, type PageLink } from "../parts/LinkedText";
import { TextButton } from "../parts/TextButton";
import { createGroupMessages } from "../texts/createGroupMessages";

interface Props {
  /**
   * Read for its slug, which gives the address, and for its name, which goes into the text that is
   * shared.
   */
  group: Group;
  /** New members have to be approved. */
  approves: boolean;
  /**
   * Used in the third item, about the first post; `toInvites` belongs to the second.
   */
  toGroup: PageLink;
  toInvites: PageLink;
}

/** The ways to get people into the new group. */
export function InviteWays({ group, approves, toGroup, toInvites }: Props) {
  const t = useT(createGroupMessages);
  const theme = useTheme();
  const { shareLink, inviteTo } = useT(groupMessages);
  // The two parts are joined with nothing between them, so the slash has to come from one of them.
  // Sharing outside the app needs the full address, not just the path that the links within it
  // use.
  const link = KAVRO_URL + groupAddress(group.slug);
  const text = [styles.text, { color: theme.muted }];
  return (
    <View style={styles.items}>
      <InviteItem n={1} title={t.inviteShareTitle}>
        <Help>{approves ? t.inviteShareApproval : t.inviteShareOpen}</Help>
        <TextField
          readOnly
          selectTextOnFocus
          value={link}
          aria-label={t.inviteLinkLabel}
          style={styles.link}
        />
        <View style={styles.ways}>
          <CopyLink link={link} />
          <TextButton
            icon="share-social-outline"
            label={shareLink}
            onPress={() => void shareText(link, inviteTo(group.name)).catch(() => {})}
          />
        </View>
      </InviteItem>
      <InviteItem n={2} title={t.inviteMembersTitle}>
        <LinkedText text={t.inviteMembersText} links={[toInvites]} style={text} />
      </InviteItem>
      <InviteItem n={3} title={t.inviteFirstPostTitle}>
        <LinkedText text={t.inviteFirstPostText} links={[toGroup]} style={text} />
      </InviteItem>
    </View>
  );
}

/**
 * The number is given by the caller and not counted, so an item put in between means renumbering
 * those after it. The digit may grow by at most 1.3 with the user's font size: 15 becomes 19.5,
 * which still fits the circle of 28.
 */
function InviteItem({ n, title, children }: { n: number; title: string; children: ReactNode }) {
  const theme = useTheme();
  return (
    <View style={styles.item}>
      <View style={[styles.number, { backgroundColor: theme.primaryMuted }]}>
        <Text maxFontSizeMultiplier={1.3} style={[styles.digit, { color: theme.primary }]}>
          {n}
        </Text>
      </View>
      <View style={styles.content}>
        <Text accessibilityRole="header" aria-level={3} style={[styles.title, { color: theme.text }]}>
          {title}
        </Text>
        {children}
      </View>
    </View>
  );
}

/**
 * Copies the link and shows the result on the button itself.
 */
function CopyLink({ link }: { link: string }) {
  const t = useT(createGroupMessages);
  const toast = useToast();
  // Nothing sets it back, so the button keeps its tick and "copied" label until the component goes
  // away. It can still be pressed to copy again.
  const [copied, setCopied] = useState(false);
  const copy = () => {
    // The label changes only once the copying has succeeded. A rejection goes to the second
    // function, which shows the toast and leaves the label as it was.
    copyText(link).then(
      () => setCopied(true),
      () => toast(t.inviteCopyFailed),
    );
  };
  // The live region lets a screen reader announce the changed label, since the focus doesn't move.
  return (
    <LiveRegion>
      <TextButton
        icon={copied ? "checkmark" : "copy-outline"}
        label={copied ? t.inviteCopied : t.inviteCopy}
        onPress={copy}
      />
    </LiveRegion>
  );
}

/**
 * The sizes belong together: a radius of 14 makes the 28 by 28 number a circle, and the title's
 * line of 22 with 3 above and below is also 28, so its first line sits level with the number.
 * Change one and the others have to follow.
 */
const styles = StyleSheet.create({
  items: { gap: 20 },
  item: { flexDirection: "row", gap: 12 },
  number: { width: 28, height: 28, borderRadius: 14, alignItems: "center", justifyContent: "center" },
  digit: { fontSize: 15, fontWeight: "600" },
  content: { flex: 1, gap: 6 },
  title: { paddingVertical: 3, fontSize: 16, lineHeight: 22, fontWeight: "600" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
  link: { fontSize: 13 },
  ways: { flexDirection: "row", flexWrap: "wrap", columnGap: 20 },
});
