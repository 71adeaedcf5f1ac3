import type { Api } from "@/session/api/createApi";
import type { LocalFile } from "@/session/api/records";
import { refusesUpload } from "@/session/api/refusesUpload";
import { ArrivedBefore, createSendMemory, sendOnce, type SendMemory } from "@/session/api/sendOnce";
import { twice } from "@/session/api/twice";
import { onNewest } from "@/ui/forms/onNewest";
import { lacksInvitees, saveInvitees } from "../invitees/useInviteeList";
import type { EventBody, EventRecord } from "../records";
import { tidyFaq } from "./model/body";
import { makingEvent } from "./makingEvent";
import type { EventPatch } from "./model/sections";

/** How far a save came. */
export type SaveOutcome =
  | { done: EventRecord }
  /** Nothing was saved. */
  | { failed: "cover" | "event"; error: unknown }
  /** The event was saved, but not whom it invites. */
  | { listLeft: EventRecord };

/** Those invited; null leaves the list as it is. `known` is what the saved one may have held before. */
type Invitees = { emails: string[]; known: string[][] } | null;

/** Those whom a new event invites, if it does; `emails` is null when its form was begun before the app was closed. */
type FirstInvitees = { emails: string[] | null };

interface NewEvent {
  /** The picture, and the group with which it is kept. */
  cover: { file: LocalFile; groupId: number } | null;
  fieldsWith: (coverUploadId?: number) => EventBody;
  invitees: FirstInvitees | null;
  onUploading: (uploading: boolean) => void;
  /** There is an event, whatever has become of its list. */
  onCreated: () => void;
  /** What the form said before has arrived, without its list. */
  onListLeft?: (earlier: EventRecord) => void;
}

type EventApi = Pick<
  Api,
  "uploadFile" | "createEvent" | "updateEvent" | "event" | "events" | "eventInvitees" | "saveEventInvitees"
>;

/** Sends what one form saves, step by step. A try after a failure repeats only what the server doesn't have. */
export function createEventSender(
  api: EventApi,
  unanswered: SendMemory = createSendMemory(),
  openPath: (path: string) => void = () => {},
) {
  let uploaded: { file: LocalFile; groupId: number; id: number } | null = null;

  const uploadCover = async ({ file, groupId }: NonNullable<NewEvent["cover"]>, chosen: number[]) => {
    if (uploaded?.file !== file || !chosen.includes(uploaded.groupId)) {
      const { id } = await api.uploadFile(file, { type: "cover", id: groupId });
      uploaded = { file, groupId, id };
    }
    return uploaded.id;
  };

  const invite = async (event: EventRecord, invitees: Invitees): Promise<SaveOutcome> => {
    if (!invitees) return { done: event };
    try {
      await saveInvitees(api, event.id, invitees.emails, invitees.known);
    } catch {
      return { listLeft: event };
    }
    // Saved is saved, also when it can't be read again.
    const read = api.event(event.id).then(({ data }) => data);
    return { done: await read.catch(() => event) };
  };

  const inviteFirst = async (event: EventRecord, { emails }: FirstInvitees): Promise<SaveOutcome> => {
    // The event may have stood there unheard for a while: whom others have invited stays.
    const outcome = emails ? await invite(event, { emails, known: [[]] }) : { listLeft: event };
    return "done" in outcome || (await lacksInvitees(api, event, emails)) ? outcome : { done: event };
  };

  return {
    async create({ cover, fieldsWith, invitees, ...told }: NewEvent): Promise<SaveOutcome> {
      let coverUploadId: number | undefined;
      if (cover) {
        told.onUploading(true);
        try {
          coverUploadId = await uploadCover(cover, fieldsWith().groupIds);
        } catch (error) {
          return { failed: "cover", error };
        } finally {
          told.onUploading(false);
        }
      }
      const body = fieldsWith(coverUploadId);
      const making = makingEvent(api, openPath);
      const onEarlier = async (earlier: EventRecord) => {
        if (invitees && (await lacksInvitees(api, earlier, invitees.emails))) told.onListLeft?.(earlier);
      };
      let sent = unanswered.get();
      const send = (content: EventBody, key: string) => {
        sent = unanswered.get();
        return making.send(content, key);
      };
      let event: EventRecord;
      try {
        event = await sendOnce(body, { ...making, send, onEarlier }, unanswered);
      } catch (error) {
        // The picture went with the first one, or isn't there any more.
        if (error instanceof ArrivedBefore || refusesUpload(error, "coverUploadId")) uploaded = null;
        return { failed: "event", error };
      }
      // Where the app is closed before the list is saved, the form looks for the event when it opens again.
      const invites = body.inviteOnly ? invitees : null;
      if (invites) unanswered.set(sent);
      const outcome = invites ? await inviteFirst(event, invites) : { done: event };
      unanswered.set(null);
      told.onCreated();
      return outcome;
    },

    /** When the patch is empty, only the list is left to send. `sent` is what was sent before without an answer. */
    async update(
      event: EventRecord,
      patch: EventPatch,
      invitees: Invitees,
      sent: EventPatch = {},
    ): Promise<SaveOutcome> {
      if (Object.keys(patch).length === 0) return invite(event, invitees);
      try {
        const wanted = await withOthers(api, event, patch, sent);
        return await invite((await api.updateEvent(event.id, wanted)).data, invitees);
      } catch (error) {
        return { failed: "event", error };
      }
    },
  };
}

/** The server takes lists whole: what others have made of them since the form was opened stays. */
async function withOthers(
  api: Pick<Api, "event">,
  event: EventRecord,
  patch: EventPatch,
  sent: EventPatch,
): Promise<EventPatch> {
  if (!patch.faq && !patch.groupIds) return patch;
  const { data } = await twice(() => api.event(event.id));
  const [began, newest] = [listsOf(event), listsOf(data)];
  const merged = <Item>(wanted: Item[] | undefined, now: Item[], before: Item[], unanswered = before) =>
    wanted && onNewest(wanted, now, [before, unanswered]);
  return {
    ...patch,
    ...(patch.faq && { faq: merged(patch.faq, newest.faq, began.faq, sent.faq) }),
    ...(patch.groupIds && {
      groupIds: merged(patch.groupIds, newest.groupIds, began.groupIds, sent.groupIds),
    }),
  };
}

function listsOf({ faq, groups }: EventRecord): Pick<EventBody, "faq" | "groupIds"> {
  return { faq: tidyFaq(faq ?? []), groupIds: groups.map(({ id }) => id) };
}
