/*
 * Switches the chat of the new group on or off. The value lives among the `fields` of the answers,
 * so it is changed through `changeFields`, which keeps the other fields as they are.
 */
import { CheckRow } from "@/ui/rows/CheckRow";
import { useStorePart } from "@/ui/store";
import { useT } from "@/ui/text/localisation";
import type { AnswerStore } from "../answers";
import { RowBox } from "../parts/RowBox";
import { createGroupMessages } from "../texts/createGroupMessages";

export function ChatBlock({ answers }: { answers: AnswerStore }) {
  const t = useT(createGroupMessages);
  const chat = useStorePart(answers, ({ fields }) => fields.chat);
  return (
    <RowBox>
      <CheckRow
        label={t.groupChat}
        hint={t.groupChatHelp}
        checked={chat}
        onPress={() => answers.changeFields({ chat: !chat })}
      />
    </RowBox>
  );
}
