/** What a link may fill into the form of a new event. */
export interface EventDraft {
  title?: string;
  /** Markdown. */
  description?: string;
  location?: string;
  startsAt?: string;
  endsAt?: string;
}

/** Undefined when the link fills in nothing. */
export function draftOf(read: (parameter: string) => string | null | undefined): EventDraft | undefined {
  const text = (parameter: string) => read(parameter)?.trim() || undefined;
  const draft = {
    title: text("titel"),
    description: text("beskrivelse"),
    location: text("sted"),
    startsAt: text("start"),
    endsAt: text("slut"),
  };
  return Object.values(draft).some((value) => value !== undefined) ? draft : undefined;
}

/** The group with which a new event begins. */
export function groupIdParam(text: string | null | undefined): number | undefined {
  const id = Number(text);
  return Number.isSafeInteger(id) && id > 0 ? id : undefined;
}
