/*
 * Lists the people in a conversation and the groups they share, as sections of rows. A group
 * conversation shows its participants, while one between two people has only the row for adding
 * somebody, if that is allowed. The shared groups are left out when the conversation belongs to a
 * group itself. Presses go to the callbacks with a user's id or a group's slug.
 */
import { dmMessages } from "@/messages/dmMessages";
import { firstName, fullName } from "@/messages/names";
import type { Conversation } from "@/messages/records";
import { Avatar } from "@/ui/Avatar";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Label } from "@/ui/rows/Label";
import { NavRow } from "@/ui/rows/NavRow";
import { Row } from "@/ui/rows/Row";
import { Section } from "@/ui/rows/Section";
import { useLocale, useT } from "@/ui/text/localisation";

interface PeopleSectionsProps {
  conversation: Conversation;
  onAddParticipants: () => void;
  onOpenProfile: (userId: number) => void;
  onOpenGroup: (slug: string) => void;
}

/** Who takes part, and the groups that they share with the user. */
export function PeopleSections(props: PeopleSectionsProps) {
  const { conversation, onOpenGroup } = props;
  const t = useT(dmMessages);
  const locale = useLocale();
  const { isGroup, group, can, participants, participantCount, sharedGroups = [] } = conversation;
  // The record may list fewer people than it counts. With a count of 60 and 50 listed, the last
  // row tells of 10 more and opens the group, where they can be looked up. Outside a group there
  // is no such page, so the number is 0 and the row is left out.
  const unlisted = group ? participantCount - participants.length : 0;
  // False when the user may not add anybody, which renders as nothing in either of the two places
  // where it is used.
  const add = can.addParticipants && (
    <ButtonRow icon="person-add" label={t.addParticipants} onPress={props.onAddParticipants} />
  );
  return (
    <>
      {isGroup ? (
        <Section title={t.peopleSection(participantCount)}>
          {add}
          {participants.map(({ user, isSelf }) =>
            isSelf ? (
              <Row key={user.id}>
                <Avatar user={user} size={40} />
                <Label label={t.you} />
              </Row>
            ) : (
              <NavRow
                key={user.id}
                leading={<Avatar user={user} size={40} />}
                label={fullName(user, locale)}
                accessibilityHint={t.opensProfile}
                onPress={() => props.onOpenProfile(user.id)}
              />
            ),
          )}
          {group && unlisted > 0 && (
            <NavRow label={t.andMoreMembers(unlisted)} onPress={() => onOpenGroup(group.slug)} />
          )}
        </Section>
      ) : (
        <Section>{add}</Section>
      )}
      {!group && (
        <Section title={t.sharedGroups}>
          {sharedGroups.map(({ group: shared, members }) => (
            <NavRow
              key={shared.id}
              icon="people-outline"
              label={shared.name}
              hint={
                isGroup
                  ? members
                      .filter(({ user }) => user.name)
                      .map(({ user }) => firstName(user, locale))
                      .join(", ")
                  : undefined
              }
              onPress={() => onOpenGroup(shared.slug)}
            />
          ))}
        </Section>
      )}
    </>
  );
}
