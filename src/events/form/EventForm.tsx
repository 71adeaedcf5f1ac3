import { useContext, useRef, useState } from "react";
import { StyleSheet, View, type LayoutChangeEvent, type ScrollView, type TextInput } from "react-native";
import { MarkdownField } from "@/compose/text/MarkdownField";
import { useMyGroups } from "@/groups/queries";
import { stackHref } from "@/shell/paths";
import { StackTabContext } from "@/shell/StackTabContext";
import { useLeaveTo } from "@/shell/useLeaveTo";
import { useReplaceWith } from "@/shell/useReplaceWith";
import { useShell } from "@/shell/useShell";
import { FormBody } from "@/ui/forms/FormBody";
import { useSaveHeader } from "@/ui/headers/useSaveHeader";
import { FieldRow } from "@/ui/rows/FieldRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { eventMessages } from "../eventMessages";
import { eventFormMessages } from "./eventFormMessages";
import { problems } from "./model/problems";
import { type GroupsStatus, type OwnGroup, publicity } from "./model/publicity";
import type { EventSection } from "./model/sections";
import type { Stop } from "./model/stops";
import { AdvancedSection } from "./sections/AdvancedSection";
import { AudienceSection } from "./sections/AudienceSection";
import { CoverSection } from "./sections/CoverSection";
import { EditorsSection } from "./sections/EditorsSection";
import { FaqEditor } from "./sections/FaqEditor";
import { GroupsSection } from "./sections/GroupsSection";
import { OrganizerSection } from "./sections/OrganizerSection";
import { PlaceSection } from "./sections/PlaceSection";
import { TimeSection } from "./sections/TimeSection";
import { draftKeyOf, type EventFormStart, useEventForm } from "./useEventForm";
import { useEventSave } from "./useEventSave";
import { useNewCover } from "./useNewCover";
import { useSettledEvent } from "./useSettledEvent";

/** The form with which an event is made, or one part of it edited. */
export function EventForm(props: EventFormStart) {
  const t = useT(eventFormMessages);
  const { data: groups, isLoading } = useMyGroups();
  const status = groups ? "ready" : isLoading ? "loading" : "unreadable";
  const settled = useSettledEvent(draftKeyOf(props));
  const canBegin = props.editEvent !== undefined || status !== "loading";
  // Groups that couldn't be read may be asked for again at any time: what has been filled in stays.
  const [begun, setBegun] = useState(canBegin);
  if (canBegin && !begun) setBegun(true);
  if (!begun || !settled) return <LoadingScreen label={t.groupsLoading} />;
  return <Form {...props} groups={groups ?? NO_GROUPS} groupsStatus={status} />;
}

const NO_GROUPS: readonly OwnGroup[] = [];

interface FormProps extends EventFormStart {
  groups: readonly OwnGroup[];
  groupsStatus: GroupsStatus;
}

function Form({ groups, groupsStatus, ...start }: FormProps) {
  const t = useT(eventFormMessages);
  const { create, descriptionPlaceholder } = useT(eventMessages);
  const { dockSpace } = useShell();
  const { editEvent, section } = start;
  const isNew = editEvent === undefined;
  const has = (part: EventSection) => isNew || section === part;

  const entry = useEventForm(start, groups, { onGone: () => close() });
  const { form, change, record } = entry;
  const { startsAt, endOtherDay, endTime, endsAt, location, locationUrl, point } = form;
  const { capacity, isPublic, openSignup, signupGroupId, groupIds, hostGroupId } = form;
  const { inviteOnly, requestQuestion, inviteEmails, knownInvitees } = form;
  const shown = publicity({ groupIds, isPublic }, groups, groupsStatus, record);
  const missing = problems(form, section);
  const [tellsMissing, setTellsMissing] = useState(false);
  const { cover, ...choosing } = useNewCover();
  const mentionGroup = groupIds.find((id) => groups.some((group) => group.id === id)) ?? groupIds[0];

  const places = usePlaces();
  const leave = useWayOut(editEvent?.id);
  const saving = useEventSave({
    entry,
    section,
    pendingRequests: editEvent?.pendingRequestCount ?? 0,
    groups,
    publicity: shown,
    cover: cover && mentionGroup !== undefined ? { file: cover, groupId: mentionGroup } : null,
    onStop: (stop) => {
      setTellsMissing(true);
      places.show(stop);
    },
    onSaved: ({ id }) => close(() => leave(id)),
  });
  const { close } = useSaveHeader({
    dirty: entry.changed || saving.tried || cover !== null || choosing.busy,
    pressableClean: isNew,
    valid: groupsStatus !== "loading" && !choosing.busy,
    saving: saving.saving,
    onSave: saving.save,
    label: isNew ? create : undefined,
    onDiscard: entry.dropDraft,
    discardText: {
      title: isNew ? t.discardEventTitle : t.discardChangesTitle,
      body: isNew ? t.discardEventBody : t.discardChangesBody,
      discard: t.discard,
      keep: t.keepEditing,
    },
  });

  return (
    <ListScreen ref={places.screen} dockSpace={dockSpace}>
      <FormBody sending={saving.saving}>
        <Section>
          {has("info") && (
            <FieldRow
              ref={places.title}
              label={t.titleLabel}
              placeholder={t.titlePlaceholder}
              value={form.title}
              onChangeText={(title) => change({ title })}
              error={tellsMissing && missing.title ? t.titleMissing : undefined}
            />
          )}
          {has("details") && (
            <View style={styles.description}>
              <MarkdownField
                heading={t.descriptionLabel}
                label={t.descriptionAria}
                placeholder={descriptionPlaceholder}
                value={form.description}
                onChange={(description) => change({ description })}
                groupId={mentionGroup}
              />
            </View>
          )}
        </Section>
        {has("info") && (
          <View onLayout={places.measure("times")}>
            <TimeSection
              form={{ startsAt, endOtherDay, endTime, endsAt }}
              change={change}
              isNew={isNew}
              isMissing={tellsMissing && missing.start}
              endsBeforeStart={missing.endBeforeStart}
            />
          </View>
        )}
        {has("info") && (
          <PlaceSection
            form={{ location, locationUrl, point }}
            change={change}
            linkRef={places.link}
            isLinkWrong={tellsMissing && missing.locationUrl}
            pinError={saving.pinError}
            onPin={saving.forgetPinError}
          />
        )}
        {isNew && (
          <CoverSection
            cover={cover}
            onPick={() => void choosing.pick()}
            busy={choosing.busy}
            disabled={saving.saving}
            uploading={saving.uploading}
          />
        )}
        {choosing.cropper}
        {has("details") && <FaqEditor items={form.faq} change={change} groupId={mentionGroup} />}
        {has("info") && (
          <AudienceSection
            form={{ capacity, openSignup, groupIds, signupGroupId }}
            change={change}
            publicity={shown}
            groups={groups}
            event={record}
          />
        )}
        {has("groups") && (
          <View onLayout={places.measure("groups")}>
            <GroupsSection
              form={{ groupIds }}
              change={change}
              groups={groups}
              groupsStatus={groupsStatus}
              isNew={isNew}
              defaultGroupId={start.defaultGroupId}
              choseGroup={entry.choseGroup}
              isMissing={tellsMissing && missing.group}
            />
          </View>
        )}
        {has("info") && (
          <OrganizerSection form={{ groupIds, hostGroupId }} change={change} groups={groups} event={record} />
        )}
        {editEvent?.can.manageEditors && section === "info" && (
          <EditorsSection event={editEvent} groups={groups} />
        )}
        {has("info") && (
          <AdvancedSection
            form={{ inviteOnly, requestQuestion, inviteEmails, knownInvitees }}
            change={change}
            event={entry.wasInviteOnly ? editEvent : undefined}
          />
        )}
      </FormBody>
    </ListScreen>
  );
}

/** Where the form's fields are, to go to the one that has to be put right. */
function usePlaces() {
  const screen = useRef<ScrollView>(null);
  const title = useRef<TextInput>(null);
  const link = useRef<TextInput>(null);
  const tops = useRef({ times: 0, groups: 0 });
  const scrollTo = (part: "times" | "groups") =>
    screen.current?.scrollTo({ y: Math.max(0, tops.current[part] - ABOVE) });
  return {
    screen,
    title,
    link,
    measure:
      (part: "times" | "groups") =>
      ({ nativeEvent }: LayoutChangeEvent) => {
        tops.current[part] = nativeEvent.layout.y;
      },
    show: (stop: Stop) => {
      if (stop === "title") title.current?.focus();
      else if (stop === "locationUrl") link.current?.focus();
      else scrollTo(stop === "group" ? "groups" : "times");
    },
  };
}

/** The room that stays above what the form scrolls to, besides that with which the list begins. */
const ABOVE = 12;

/** From an edit one goes back; a new event opens in the form's place. */
function useWayOut(edited: number | undefined): (saved: number) => void {
  const tab = useContext(StackTabContext);
  const back = useLeaveTo(stackHref(tab, `/begivenheder/${edited ?? ""}`));
  const replace = useReplaceWith();
  return (saved) =>
    edited === undefined ? replace("begivenheder/[id]/index", { id: String(saved) }) : back();
}

const styles = StyleSheet.create({
  description: { paddingHorizontal: 16 },
});
