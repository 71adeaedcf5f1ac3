import { Stack } from "expo-router";
import { HidingHeader } from "@/ui/headers/HidingHeader";
import { PAGE_HEADER_H } from "@/ui/headers/measures";
import { PageHeader } from "@/ui/headers/PageHeader";
import { useWayBack } from "@/ui/headers/useWayBack";
import { useGroup } from "../queries";
import type { GroupTabKey } from "../records";
import { GroupPage } from "./GroupPage";

interface Props {
  /** What the route calls the group: its slug, or its id. */
  slug: string;
  tab: GroupTabKey;
}

/** A group's page, opened on one of its tabs. */
export function GroupScreen({ slug, tab }: Props) {
  const { data: group } = useGroup(slug);
  const back = useWayBack();
  return (
    <>
      <Stack.Screen options={{ headerShown: false }} />
      <HidingHeader popIn height={PAGE_HEADER_H} header={<PageHeader back={back} title={group?.name} />}>
        <GroupPage slug={slug} tab={tab} />
      </HidingHeader>
    </>
  );
}
