/*
 * Draws one of two bodies in the same list screen under the given title: a loader, or, with
 * `error` set, a section whose button tries again. `InvitesScreen` spreads the `wait` of
 * `useAdminGroup` into the props, so `error` and `retry` there follow the group's query.
 */
import { Stack } from "expo-router";
import { useShell } from "@/shell/useShell";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { Loader } from "@/ui/waiting/Loader";
import { useRetry } from "@/ui/waiting/useRetry";
import { adminMessages } from "./adminMessages";

interface Props {
  title: string;
  /** The group couldn't be read. */
  error?: boolean;
  /**
   * Falls back to a function that does nothing, so whoever sets `error` has to give this too for
   * the button to have an effect.
   */
  retry?: () => unknown;
}

/** Stands in for an administration page while its group loads, couldn't be read, or is being left. */
export function Waiting({ title, error = false, retry = () => {} }: Props) {
  const t = useT(adminMessages);
  const { tryAgain } = useT(commonMessages);
  const { dockSpace } = useShell();
  const again = useRetry(retry);
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title }} />
      {error ? (
        <Section footer={t.checkInternet}>
          <ButtonRow label={tryAgain} {...again} />
        </Section>
      ) : (
        <Loader label={t.loading} />
      )}
    </ListScreen>
  );
}
