import type { Api } from "@/session/api/createApi";
import type { LocalFile } from "@/session/api/records";
import { refusesUpload } from "@/session/api/refusesUpload";
import { createSendOnce, type SendMemory } from "@/session/api/sendOnce";
import { changedFields } from "@/ui/forms/changedFields";
import type { EventBody, EventRecord } from "../records";
import type { EventPatch } from "./model/sections";

/** How far a save came. */
export type SaveOutcome =
  | { done: EventRecord }
  /** Nothing was saved. */
  | { failed: "cover" | "event"; error: unknown }
  /** The event was saved, but not whom it invites. */
  | { listLeft: EventRecord };

interface NewEvent {
  /** The picture, and the group with which it is kept. */
  cover: { file: LocalFile; groupId: number } | null;
  fieldsWith: (coverUploadId?: number) => EventBody;
  /** Those invited; null leaves the list as it is. */
  invitees: string[] | null;
  onUploading: (uploading: boolean) => void;
  /** From now on there is an event, whatever else fails. */
  onCreated: () => void;
}

type EventApi = Pick<Api, "uploadFile" | "createEvent" | "updateEvent" | "event" | "saveEventInvitees">;

/** Sends what one form saves, step by step. A try after a failure repeats only what the server doesn't have. */
export function createEventSender(api: EventApi, unanswered?: SendMemory) {
  const createOnce = createSendOnce<EventBody, EventRecord>(unanswered);
  let uploaded: { file: LocalFile; groupId: number; id: number } | null = null;

  const uploadCover = async ({ file, groupId }: NonNullable<NewEvent["cover"]>, chosen: number[]) => {
    if (uploaded?.file !== file || !chosen.includes(uploaded.groupId)) {
      const { id } = await api.uploadFile(file, { type: "cover", id: groupId });
      uploaded = { file, groupId, id };
    }
    return uploaded.id;
  };

  const invite = async (event: EventRecord, invitees: NewEvent["invitees"]): Promise<SaveOutcome> => {
    if (!invitees) return { done: event };
    try {
      await api.saveEventInvitees(event.id, invitees);
    } catch {
      return { listLeft: event };
    }
    // Saved is saved, also when it can't be read again.
    const read = api.event(event.id).then(({ data }) => data);
    return { done: await read.catch(() => event) };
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
      let event: EventRecord;
      try {
        event = await createOnce(body, {
          send: async (sent, key) => (await api.createEvent(sent, key)).data,
          find: async ({ id }) => (await api.event(id)).data,
          change: async ({ id }, wanted, sent) =>
            (await api.updateEvent(id, changedFields(whole(sent), whole(wanted)))).data,
        });
      } catch (error) {
        if (refusesUpload(error, "coverUploadId")) uploaded = null;
        return { failed: "event", error };
      }
      told.onCreated();
      return invite(event, invitees);
    },

    /** Without a patch, only the list is left to send. */
    async update(
      event: EventRecord,
      patch: EventPatch | null,
      invitees: NewEvent["invitees"],
    ): Promise<SaveOutcome> {
      if (!patch) return invite(event, invitees);
      try {
        return await invite((await api.updateEvent(event.id, patch)).data, invitees);
      } catch (error) {
        return { failed: "event", error };
      }
    },
  };
}

/** What a new event leaves out, an old one has to be told. */
function whole(body: EventBody): EventBody {
  return { point: null, address: null, coverUploadId: null, requestQuestion: null, ...body };
}
