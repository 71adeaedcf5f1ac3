/*
 * Shows the user's invite links and, to those who may invite, a button that opens the sheet for a
 * new one. The sheet reports through `made`, which closes it and then shares the address or tells
 * where to find the link. The list loads on its own in `Links`, so the button is there before the
 * links are.
 */
import { Stack } from "expo-router";
import { useState } from "react";
import { shareText } from "@/platform/share";
import { useMe, useShell } from "@/shell/useShell";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { useAfterDismiss } from "@/ui/sheets/useAfterDismiss";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { Loader } from "@/ui/waiting/Loader";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { inviteLinkMessages } from "./inviteLinkMessages";
import { LinkNoticeRow, LinkRow } from "./LinkRows";
import { useMyInviteLinks } from "./myInviteLinks";
import { NewLinkSheet } from "./NewLinkSheet";

/** The links by which the user brings others to the service. */
export function InviteLinksScreen() {
  const t = useT(inviteLinkMessages);
  const { dockSpace } = useShell();
  // False as well while the user isn't known, so the button and the sharing stay away until then.
  const mayInvite = useMe()?.can.invite ?? false;
  const showToast = useToast();
  const [making, setMaking] = useState(false);
  const { after, onDismiss } = useAfterDismiss();

  // The sheet is told to close first, and the rest waits in `after` for its `onDismiss`, so the
  // share dialog doesn't open while the sheet is still up.
  const made = (url: string | null) => {
    setMaking(false);
    after(() => {
      if (url) shareText(url, t.shareTitle).catch(() => {});
      else showToast(t.madeShareFromList);
    });
  };
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title: t.title }} />
      {mayInvite && (
        <Section footer={t.intro}>
          <ButtonRow icon="add" label={t.newLink} onPress={() => setMaking(true)} />
        </Section>
      )}
      <Links mayInvite={mayInvite} />
      <NewLinkSheet open={making} onClose={() => setMaking(false)} onDismiss={onDismiss} onMade={made} />
    </ListScreen>
  );
}

function Links({ mayInvite }: { mayInvite: boolean }) {
  const t = useT(inviteLinkMessages);
  const { data: links, error, refetch } = useMyInviteLinks();
  const { show } = useLoadGate(links !== undefined || error !== null);
  if (!show) return <Loader />;
  // Links already known win over an error: when a later fetch fails, the list stays, and the
  // failure is shown only if there is nothing to show instead.
  if (!links) {
    return <LoadFailed error={error} onRetry={refetch} failed={{ title: t.couldNotLoad }} />;
  }
  // The first section alone carries the heading, so an empty list leaves no heading behind.
  return links.map((link, index) => (
    <Section key={link.id} title={index === 0 ? t.myLinks : undefined}>
      <LinkRow link={link} mayInvite={mayInvite} />
      <LinkNoticeRow link={link} />
    </Section>
  ));
}
