import { useState } from "react";
import type { GroupRule } from "@/admin/records";
import { keptSend } from "@/session/api/keptSend";
import { sendOnce } from "@/session/api/sendOnce";
import { TextField } from "@/ui/controls/TextField";
import { useKeptText } from "@/ui/forms/useKeptText";
import { useSubmit } from "@/ui/forms/useSubmit";
import { Sheet } from "@/ui/sheets/Sheet";
import { SheetButtons, SheetForm } from "@/ui/sheets/SheetForm";
import { useT } from "@/ui/text/localisation";
import { useStillShown } from "@/ui/useStillShown";
import { adminMessages } from "../frame/adminMessages";
import { RuleChoices } from "./RuleChoices";

/** A moderator's decision, as a page asks for it to be confirmed. */
export interface Verdict {
  /** Tells it from others: what is noted in it waits there until it is carried out. */
  key: string;
  title: string;
  description?: string;
  /** Those that may be cited. */
  rules?: readonly GroupRule[];
  initialRuleId?: number | null;
  /** Of the note. */
  placeholder: string;
  confirm: string;
  destructive?: boolean;
  /**
   * Carries it out; it goes on when the sheet is closed meanwhile. Note and rule are null when the moderator left them out.
   * With its key, a decision that is sent again is the same one.
   */
  run: (note: string | null, ruleId: number | null, key: string) => Promise<unknown>;
  errorText: (error: unknown) => string;
}

interface Props {
  /** The sheet is open while there is one. */
  verdict: Verdict | null;
  onClose: () => void;
}

/** Asks a moderator to confirm a decision, with a note and the rule that it goes back to if they like. */
export function VerdictSheet({ verdict, onClose }: Props) {
  return (
    <Sheet open={verdict !== null} onClose={onClose} maxHeightRatio={0.85}>
      {verdict && <VerdictForm verdict={verdict} onClose={onClose} />}
    </Sheet>
  );
}

interface FormProps {
  verdict: Verdict;
  onClose: () => void;
}

function VerdictForm({ verdict, onClose }: FormProps) {
  const t = useT(adminMessages);
  const { title, description, rules = [], initialRuleId, placeholder, confirm, destructive } = verdict;
  const note = useKeptText(verdict.key);
  const [ruleId, setRuleId] = useState(() => rules.find(({ id }) => id === initialRuleId)?.id ?? null);
  const { running, error, submit } = useSubmit();
  const isShown = useStillShown();

  const decide = async () => {
    const text = note.text.trim() || null;
    const making = { send: (_: object, key: string) => verdict.run(text, ruleId, key) };
    // Also when the sheet has closed without an answer, it is the same one.
    const run = () => sendOnce({ text, ruleId }, making, keptSend(`sent:${verdict.key}`)).then(note.drop);
    const done = await submit("save", run, verdict.errorText);
    // The moderator may have closed it meanwhile, and opened another.
    if (done && isShown()) onClose();
  };
  return (
    <SheetForm
      title={title}
      description={description}
      error={error}
      buttons={
        <SheetButtons
          label={confirm}
          destructive={destructive}
          busy={running !== null}
          onConfirm={() => void decide()}
          onCancel={() => {
            // One that is on its way may come back.
            if (running === null) note.drop();
            onClose();
          }}
        />
      }
    >
      {rules.length > 0 && (
        <RuleChoices title={t.citeRuleOptional} rules={rules} chosen={ruleId} onChoose={setRuleId} />
      )}
      <TextField
        multiline
        value={note.text}
        onChangeText={note.change}
        placeholder={placeholder}
        aria-label={placeholder}
      />
    </SheetForm>
  );
}
