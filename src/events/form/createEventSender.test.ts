import { ApiError } from "@/session/api/ApiError";
import type { LocalFile, UploadScope } from "@/session/api/records";
import { ArrivedBefore, createSendMemory } from "@/session/api/sendOnce";
import type { EventBody, SavedInviteeList } from "../records";
import { createEventSender } from "./createEventSender";
import { fieldsOf } from "./model/body";
import { initialForm } from "./model/formState";
import { publicity } from "./model/publicity";
import { event, LINKED, OPEN } from "./testing/records";

const saved = event({ inviteOnly: true });
const file = { uri: "file:cover", name: "cover.jpg", type: "image/jpeg" };
const noAnswer = new ApiError(0, "offline");

function makeServer() {
  let uploads = 0;
  const counts = { total: 1, attending: 0, declined: 0, notResponded: 1 };
  const list: SavedInviteeList = { invitees: [], counts, added: 1, removed: 0, autoApproved: 0 };
  return {
    uploadFile: jest.fn(async (cover: LocalFile, _scope: UploadScope) => ({
      id: ++uploads,
      filename: cover.name,
      contentType: cover.type,
      filesize: 1,
      width: 2,
      height: 1,
      status: "ready",
    })),
    createEvent: jest.fn(async (_body: EventBody, _key: string) => ({ data: saved, meta: {} })),
    updateEvent: jest.fn(async (_id: number, _change: Partial<EventBody>) => ({ data: saved, meta: {} })),
    events: jest.fn(async () => ({
      data: [{ ...saved, title: "", startsAt: "2030-07-01T18:00:00+02:00" }],
      meta: {},
    })),
    eventInvitees: jest.fn(async () => ({ data: list, meta: {} })),
    saveEventInvitees: jest.fn(async () => ({ data: list, meta: {} })),
    event: jest.fn(async () => ({ data: { ...saved, pendingRequestCount: 2 }, meta: {} })),
  };
}

/** What the form sends of a new event in some groups. */
function newEvent(groupIds: number[], emails: string[] | null = null) {
  const form = { ...initialForm(), inviteOnly: emails !== null };
  const shown = publicity({ groupIds, isPublic: null }, [OPEN, LINKED], "ready");
  const times = { startsAt: "2030-07-01T16:00:00.000Z", endsAt: null };
  return {
    cover: { file, groupId: groupIds[0] ?? 0 },
    fieldsWith: (id?: number) => fieldsOf({ ...form, groupIds }, shown, times, id),
    invitees: emails && { emails },
    onUploading: jest.fn(),
    onCreated: jest.fn(),
  };
}

test("a picture is sent once, unless its group is no longer chosen", async () => {
  const server = makeServer();
  const sender = createEventSender(server);
  server.createEvent.mockRejectedValueOnce(noAnswer).mockRejectedValueOnce(noAnswer);
  expect(await sender.create(newEvent([OPEN.id]))).toEqual({ failed: "event", error: noAnswer });
  await sender.create(newEvent([OPEN.id]));
  expect(server.uploadFile).toHaveBeenCalledTimes(1);
  const [first, second] = server.createEvent.mock.calls;
  expect(second).toEqual(first);
  await sender.create(newEvent([LINKED.id]));
  expect(server.uploadFile).toHaveBeenLastCalledWith(file, { type: "cover", id: LINKED.id });
});

test("a picture that the server may have refused is sent anew, and not named again", async () => {
  const server = makeServer();
  const sender = createEventSender(server);
  const refusal = (error: object) => new ApiError(422, { error });
  const aboutPath = (path: string) => refusal({ code: "validationFailed", fields: [{ path: [path] }] });
  const named = () => server.createEvent.mock.lastCall?.[0].coverUploadId;
  for (const [error, id] of [
    [aboutPath("title"), 1],
    [aboutPath("coverUploadId"), 1],
    [refusal({ code: "attachmentNotOwned", fields: null }), 2],
    [refusal({ code: "pinOutsideDenmark", message: "Uden for Danmark" }), 3],
  ] as const) {
    server.createEvent.mockRejectedValueOnce(error);
    await sender.create(newEvent([OPEN.id]));
    expect(named()).toBe(id);
  }
  await sender.create(newEvent([OPEN.id]));
  expect(named()).toBe(3);
});

test("a picture that went with an event whose answer was lost isn't named again by the next one", async () => {
  const server = makeServer();
  const sender = createEventSender(server);
  server.createEvent.mockRejectedValueOnce(noAnswer);
  await sender.create(newEvent([OPEN.id]));
  const [listed] = (await server.events()).data;
  const arrived = { ...saved, ...listed, createdAt: new Date().toISOString() };
  server.events.mockResolvedValueOnce({ data: [arrived], meta: {} });
  const next = newEvent([OPEN.id, LINKED.id]);
  expect(await sender.create(next)).toMatchObject({ error: expect.any(ArrivedBefore) });
  expect(await sender.create(next)).toEqual({ done: saved });
  expect(server.createEvent.mock.calls.map(([{ coverUploadId }]) => coverUploadId)).toEqual([1, 2]);
});

test("a list counts as saved once the server has taken it", async () => {
  const server = makeServer();
  const sender = createEventSender(server);
  const bo = { emails: ["bo@x.dk"], known: [] };
  server.event.mockRejectedValueOnce(noAnswer);
  expect(await sender.update(saved, { title: "Suppe" }, bo)).toEqual({ done: saved });
  server.saveEventInvitees.mockRejectedValueOnce(noAnswer);
  expect(await sender.update(saved, { title: "Suppe" }, bo)).toEqual({ listLeft: saved });
  expect(await sender.update(saved, {}, bo)).toMatchObject({ done: { pendingRequestCount: 2 } });
  expect(server.updateEvent).toHaveBeenCalledTimes(2);
});

test("an event that was made stays made, whatever becomes of its list", async () => {
  const server = makeServer();
  const made = newEvent([OPEN.id], ["bo@x.dk"]);
  server.saveEventInvitees.mockRejectedValueOnce(noAnswer);
  expect(await createEventSender(server).create(made)).toEqual({ listLeft: saved });
  expect(made.onCreated).toHaveBeenCalledTimes(1);
  const failed = newEvent([OPEN.id]);
  server.uploadFile.mockRejectedValueOnce(noAnswer);
  expect(await createEventSender(server).create(failed)).toEqual({ failed: "cover", error: noAnswer });
  expect(failed.onCreated).not.toHaveBeenCalled();
  expect(failed.onUploading.mock.calls).toEqual([[true], [false]]);
});

test("until its list is saved, the next start of the app looks for the event", async () => {
  const server = makeServer();
  const memory = createSendMemory();
  const { saveEventInvitees } = server;
  const whileSaving = jest.fn();
  server.saveEventInvitees = jest.fn(async () => {
    whileSaving(memory.get());
    return saveEventInvitees();
  });
  const made = newEvent([OPEN.id], ["bo@x.dk"]);
  await createEventSender(server, memory).create(made);
  const sent = { content: JSON.stringify(made.fieldsWith(1)), key: server.createEvent.mock.lastCall?.[1] };
  expect(whileSaving).toHaveBeenCalledWith(expect.objectContaining(sent));
  expect(memory.get()).toBeNull();
});

/** What the server says of an event to which these are invited. */
async function invited(server: ReturnType<typeof makeServer>, ...emails: string[]) {
  const { data, meta } = await server.eventInvitees();
  return {
    data: { ...data, invitees: emails.map((email) => ({ email, status: "attending" as const })) },
    meta,
  };
}

test("a list that nobody remembers is missing, unless the server has one", async () => {
  const server = makeServer();
  const made = { ...newEvent([OPEN.id], []), invitees: { emails: null } };
  expect(await createEventSender(server).create(made)).toEqual({ listLeft: saved });
  server.eventInvitees.mockResolvedValueOnce(await invited(server, "bo@x.dk"));
  expect(await createEventSender(server).create(made)).toEqual({ done: saved });
  // Somebody has opened it to all before its maker has heard of it.
  const opened = { ...saved, inviteOnly: false };
  server.createEvent.mockResolvedValueOnce({ data: opened, meta: {} });
  expect(await createEventSender(server).create(made)).toEqual({ done: opened });
});

test("a list that has arrived isn't told to be missing, and keeps whom others have invited", async () => {
  const server = makeServer();
  server.eventInvitees.mockResolvedValue(await invited(server, "eva@x.dk", "bo@x.dk"));
  server.saveEventInvitees.mockRejectedValueOnce(noAnswer);
  expect(await createEventSender(server).create(newEvent([OPEN.id], ["bo@x.dk"]))).toEqual({ done: saved });
  expect(server.saveEventInvitees).toHaveBeenCalledWith(saved.id, ["bo@x.dk", "eva@x.dk"]);
});

test.each([
  { there: ["bo@x.dk"], inviteOnly: true, told: false },
  { there: [], inviteOnly: true, told: true },
  { there: [], inviteOnly: false, told: true },
])(
  "whoever sends something else hears that the first event lacks its list, whatever they choose: %p",
  async ({ there, inviteOnly, told }) => {
    const server = makeServer();
    const sender = createEventSender(server);
    const first = newEvent([OPEN.id], ["bo@x.dk"]);
    server.createEvent.mockRejectedValueOnce(noAnswer);
    await sender.create(first);
    const [listed] = (await server.events()).data;
    const arrived = { ...saved, ...listed, createdAt: new Date().toISOString() };
    server.events.mockResolvedValueOnce({ data: [arrived], meta: {} });
    server.eventInvitees.mockResolvedValue(await invited(server, ...there));
    const onListLeft = jest.fn();
    const fieldsWith = (id?: number) => ({ ...first.fieldsWith(id), title: "Havnefest", inviteOnly });
    expect(await sender.create({ ...first, fieldsWith, onListLeft })).toMatchObject({
      error: expect.any(ArrivedBefore),
    });
    await new Promise((done) => setTimeout(done, 10));
    expect(onListLeft.mock.calls).toEqual(told ? [[arrived]] : []);
    expect(server.saveEventInvitees).not.toHaveBeenCalled();
  },
);
