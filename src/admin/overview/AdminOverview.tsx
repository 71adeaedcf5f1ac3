/*
 * Draws the menu of a group's administration. useAdminGroup gives the group or what to show while
 * waiting, adminSections turns the group's permissions and counts into sections of pages, and each
 * page becomes a row that opens it. The page's key serves three ends: it finds the texts,
 * identifies the row and names the destination.
 */
import { useShell } from "@/shell/useShell";
import { useRefresh } from "@/ui/lists/useRefresh";
import { ListScreen } from "@/ui/rows/ListScreen";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { adminMessages } from "../frame/adminMessages";
import { mayModerate, useAdminGroup } from "../frame/useAdminGroup";
import { useAdminPush } from "../frame/useAdminPush";
import { Waiting } from "../frame/Waiting";
import { adminSections } from "./adminSections";
import { useBotAvailable } from "./useBotAvailable";

/** The first page of a group's administration: where to go, and where something waits. */
export function AdminOverview({ slug }: { slug: string }) {
  const t = useT(adminMessages);
  const { dockSpace } = useShell();
  const { group, ref, query, wait } = useAdminGroup(slug, mayModerate, t.administration);
  // Called before the group is known, as hooks must be; until then it gives false, so the bot's
  // row can appear a little later than the others.
  const hasBot = useBotAvailable(ref, group);
  const open = useAdminPush(ref);
  // Pulling down fetches again the query that useAdminGroup hands out.
  const refreshControl = useRefresh(query.refetch);

  if (!group) return <Waiting title={t.administration} {...wait} />;
  return (
    <ListScreen dockSpace={dockSpace} refreshControl={refreshControl}>
      {adminSections(group, hasBot).map(({ key, pages }) => (
        <Section key={key} title={t.adminSection(key)}>
          {pages.map((page) => (
            <NavRow
              key={page.key}
              icon={page.icon}
              label={t.adminPage(page.key)}
              hint={t.adminPageHelp(page.key)}
              badge={page.badge}
              onPress={() => open(page.key)}
            />
          ))}
        </Section>
      ))}
    </ListScreen>
  );
}
