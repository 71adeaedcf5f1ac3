/*
 * Lists the members of a group in cards for active, waiting and removed, with a search field
 * above. What is typed is trimmed and debounced before it reaches useAllMembers, which isn't
 * enabled until the group is there. The loaded rows are then sorted into cards on the device, so a
 * card shows only what the pages so far have brought. Empty cards and footers therefore depend on
 * whether more pages are left.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { SearchField } from "@/ui/controls/SearchField";
import { useDebounced } from "@/ui/lists/useDebounced";
import { memberCountLabel } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import { AdminList } from "../frame/AdminList";
import { adminMessages } from "../frame/adminMessages";
import type { ListCard } from "../frame/listCards";
import { useAdminPush } from "../frame/useAdminPush";
import { mayModerate, useAdminGroup } from "../frame/useAdminGroup";
import { Waiting } from "../frame/Waiting";
import type { Member } from "../records";
import { ListedMember } from "./ListedMember";
import { MEMBER_SECTIONS, memberSection, type MemberSection } from "./memberFacts";
import { memberPageMessages } from "./memberPageMessages";
import { useAllMembers } from "./queries";

/**
 * Milliseconds without typing before a search is made, so that a name typed quickly doesn't cause
 * a request for each letter.
 */
const SEARCH_AFTER_MS = 250;

interface Props {
  slug: string;
  /** The name that is searched for at first. */
  search?: string;
}

/** Everybody who is in a group, may come to be or had to go, and a search among them. */
export function MembersScreen({ slug, search: asked = "" }: Props) {
  const t = useT(memberPageMessages);
  const locale = useLocale();
  const title = useT(adminMessages).adminPage("medlemmer");
  const { group, ref, wait } = useAdminGroup(slug, mayModerate, title);
  const [typed, setTyped] = useState(asked);
  const search = useDebounced(typed.trim(), SEARCH_AFTER_MS);
  const members = useAllMembers(ref, search, group !== undefined);
  const push = useAdminPush(ref);
  const open = useLatest((userId: number) => push(`medlem/${userId}`));
  if (!group) return <Waiting title={title} {...wait} />;

  const nobody = search ? t.noMembersMatch : t.noMembersYet;
  // An empty card says that more may follow while pages are left, and only then that there is
  // nobody. The count is the group's own total, not the number of loaded rows, so it is left out
  // during a search, where it wouldn't fit the matches.
  const footer = (section: MemberSection, isEmpty: boolean) => {
    if (isEmpty) return members.hasMore ? t.showMoreForRest : nobody;
    return section === "active" && !search ? memberCountLabel(group.memberCount, locale) : undefined;
  };
  // memberSection gives one section for each member, so no row is in two cards. A finished search
  // without matches leaves the active card alone, with noMembersMatch below it; with pages left,
  // all three cards are shown.
  const cards = (all: readonly Member[]) =>
    MEMBER_SECTIONS.flatMap((section): ListCard<Member>[] => {
      const rows = all.filter((member) => memberSection(member) === section);
      const isEmpty = rows.length === 0;
      // Further pages may hold some.
      const isShown = !isEmpty || section === "active" || members.hasMore;
      return isShown ? [{ title: t.section(section), rows, footer: footer(section, isEmpty) }] : [];
    });
  return (
    <AdminList
      list={members}
      // One person can be in the group twice: by themselves, and from a group above.
      keyOf={({ user, id }) => `${user.id} ${id ?? "inherited"}`}
      renderRow={(member) => <ListedMember member={member} onOpen={open} />}
      cards={cards}
      firstRows={12}
      failedText={t.membersLoadFailed}
      empty={nobody}
      header={
        <SearchField
          value={typed}
          onChangeText={setTyped}
          placeholder={t.searchMembers}
          style={styles.search}
        />
      }
    />
  );
}

const styles = StyleSheet.create({ search: { marginTop: 0, marginBottom: 20 } });
