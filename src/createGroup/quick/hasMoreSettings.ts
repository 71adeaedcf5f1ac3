import type { CreateAnswers } from "../answers";
import { CREATE_DEFAULTS, sameTabs } from "../model/groupFields";

/** Whether something is entered that the quick form keeps among its further settings. Blank rows count. */
export function hasMoreSettings({
  fields,
  place,
  rules,
  questions,
}: Pick<CreateAnswers, "fields" | "place" | "rules" | "questions">): boolean {
  return (
    place.baseLocation !== null ||
    place.point !== null ||
    rules.length > 0 ||
    questions.length > 0 ||
    fields.subGroups.length > 0 ||
    fields.chat !== CREATE_DEFAULTS.chat ||
    fields.documentsWhoCanUpload !== CREATE_DEFAULTS.documentsWhoCanUpload ||
    fields.emojis !== CREATE_DEFAULTS.emojis ||
    fields.emojisWhoCanAdd !== CREATE_DEFAULTS.emojisWhoCanAdd ||
    !sameTabs(fields.hiddenTabs, CREATE_DEFAULTS.hiddenTabs)
  );
}
