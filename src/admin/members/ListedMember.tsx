import { Avatar } from "@/ui/Avatar";
import { NavRow } from "@/ui/rows/NavRow";
import { commonMessages } from "@/ui/text/commonMessages";
import { formatShortDate } from "@/ui/text/dates";
import { useLocale, useT } from "@/ui/text/localisation";
import type { Member } from "../records";
import { memberHint, memberLabel } from "./memberFacts";
import { memberPageMessages } from "./memberPageMessages";

interface Props {
  member: Member;
  onOpen: (userId: number) => void;
}

/** A member among thousands, as those see them who run the group. */
export function ListedMember({ member, onOpen }: Props) {
  const t = useT(memberPageMessages);
  const { unknown } = useT(commonMessages);
  const locale = useLocale();
  const { user } = member;
  const sanction = memberHint(member, (end) => t.bannedUntil(formatShortDate(end, locale)));
  return (
    <NavRow
      leading={<Avatar user={user} size={36} />}
      label={user.name || unknown}
      // Beside the name, neither would have room with large text.
      hint={[memberLabel(member, t), sanction].filter(Boolean).join(" · ")}
      onPress={() => onOpen(user.id)}
    />
  );
}
