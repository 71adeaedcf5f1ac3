/*
 * Takes a new group from the first choice of mode to its opened page or the invite step. Both
 * modes write into one answer store, so switching between them keeps what was entered. A press on
 * create runs through `create`, which sends once and hands over to `finish` or `fail`; a nameless
 * form goes to `toName` instead. The request must be marked as sent before anything is awaited,
 * and the draft is dropped only on success or when the user gives it up.
 */
import { useContext, useRef, useState } from "react";
import { Keyboard, StyleSheet, type TextInput } from "react-native";
import { Stack, useNavigation, useRouter } from "expo-router";
import { groupAddress } from "@/groups/groupAddress";
import type { Group } from "@/groups/records";
import { showAlert } from "@/platform/alert";
import { announce } from "@/platform/spoken/announce";
import { useApi } from "@/session/api/ApiContext";
import { pinProblem } from "@/session/api/pinProblem";
import { ArrivedBefore } from "@/session/api/sendOnce";
import { serverMessage } from "@/session/api/serverMessage";
import { stackHref } from "@/shell/paths";
import { StackTabContext } from "@/shell/StackTabContext";
import { useShell } from "@/shell/useShell";
import { FormBody } from "@/ui/forms/FormBody";
import { useTellArrived } from "@/ui/forms/useTellElsewhere";
import { useSettledDraft } from "@/ui/forms/useSettledDraft";
import { useSaveHeader } from "@/ui/headers/useSaveHeader";
import { ListScreen } from "@/ui/rows/ListScreen";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useStorePart } from "@/ui/store";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { useLatest } from "@/ui/useLatest";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { isBegun, isNameless } from "./answers";
import { stepOf } from "./model/wizardSteps";
import { CreateGroupForm } from "./quick/CreateGroupForm";
import { StartCards } from "./start/StartCards";
import { createGroupMessages } from "./texts/createGroupMessages";
import { useGroupCover } from "./useGroupCover";
import { makingGroup } from "./makingGroup";
import { GROUP_DRAFT, useGroupForm } from "./useGroupForm";
import { useSendGroup } from "./useSendGroup";
import { CreateGroupWizard } from "./wizard/CreateGroupWizard";
import { InviteStep } from "./wizard/InviteStep";
import { useStepStart } from "./wizard/useStepStart";

/** Makes a new group at the top level, on one page or step by step. */
export function CreateGroupScreen() {
  // Serves as the key of the flow: going from 0 to 1 makes React unmount it and mount a new one,
  // so its step flags, `created` and `sent` all start afresh.
  const [startsOver, setStartsOver] = useState(0);
  const startOver = useLatest(() => setStartsOver(startsOver + 1));
  const { openPath } = useShell();
  const settled = useSettledDraft(GROUP_DRAFT, makingGroup(useApi(), openPath));
  // The flow is mounted only after this, so its form isn't read before the stored draft has been
  // settled.
  if (!settled) return <LoadingScreen />;
  return <CreateGroupFlow key={startsOver} onStartOver={startOver} />;
}

function CreateGroupFlow({ onStartOver }: { onStartOver: () => void }) {
  const t = useT(createGroupMessages);
  const { dockSpace } = useShell();
  const { confirm } = useConfirm();
  const toast = useToast();
  const router = useRouter();
  const navigation = useNavigation();
  const tab = useContext(StackTabContext);

  const { answers, mode, setMode, step, setStep, dropDraft } = useGroupForm(onStartOver);
  const { chooseCover, cropper } = useGroupCover(answers);
  const sendGroup = useSendGroup(answers);
  const tellArrived = useTellArrived();
  const begun = useStorePart(answers, isBegun);
  const nameless = useStorePart(answers, isNameless);
  // Set by `change` and cleared by `go` on reaching the review: a step opened to correct something
  // keeps it until the user is back there.
  const [fromReview, setFromReview] = useState(false);
  // Stays true once set. The warning also asks for `nameless`, so it goes when a name is typed and
  // returns if the name is emptied again.
  const [triedNameless, setTriedNameless] = useState(false);
  const [saving, setSaving] = useState(false);
  const [created, setCreated] = useState<Group | null>(null);
  /** Only a failure takes it back: whatever is pressed, one request goes out, and one group is made. */
  const sent = useRef(false);

  const go = (next: number) => {
    setStep(next);
    if (next === stepOf("review")) setFromReview(false);
  };
  const change = (next: number) => {
    setStep(next);
    setFromReview(true);
  };

  const { scroll, heading, beginIn } = useStepStart(mode === "guided" ? step : null);
  const nameField = useRef<TextInput>(null);
  // Marks the name as missing and takes the user to it. In the guided mode the field may belong to
  // another step, so it is handed to `beginIn` before the step changes; on the single page it can
  // be focused at once.
  const toName = () => {
    answers.change({ nameError: true });
    if (mode === "guided") {
      beginIn(nameField);
      change(stepOf("name"));
    } else {
      setTriedNameless(true);
      nameField.current?.focus();
    }
  };

  const startOver = () => {
    dropDraft();
    onStartOver();
  };
  const askStartOver = () => confirm(t.startOverTitle, t.startOverText, t.startOverConfirm, startOver);
  // From step 3 this leads to step 2, and from step 1 to no mode at all, where only the start
  // cards are left.
  const stepBack = () => (step === 1 ? setMode(null) : setStep(step - 1));
  // Once the group is created, its answers still fill the store but are no longer something to
  // lose, hence `!created`. The save button of this header starts over instead of saving, and has
  // no action until a mode is picked.
  const { close } = useSaveHeader({
    dirty: begun && !created,
    saving,
    onSave: mode === null || created ? null : askStartOver,
    label: t.startOverShort,
    pressableClean: true,
    back: mode === "guided" && !created ? stepBack : null,
    onDiscard: dropDraft,
  });
  const openGroup = ({ slug }: Group) => router.replace(stackHref(tab, groupAddress(slug)));

  const create = async () => {
    // A ref changes at once, while `saving` waits for the next drawing: a second press in between
    // would otherwise get through. A cover still on its way also holds the request back.
    if (sent.current || answers.get().coverUploading) return;
    // Returns before `sent` is set, so the user can press again once there is a name.
    if (nameless) return toName();
    sent.current = true;
    // What is typed from now on would be lost.
    Keyboard.dismiss();
    setSaving(true);
    // The pressed button is out of a screen reader's reach by now.
    announce(t.creating);
    answers.change({ pinRefused: null });
    // Both handlers go into one `then`: an error thrown inside `finish` doesn't reach `fail`,
    // which would clear `sent` and allow a second group.
    await sendGroup().then(finish, fail);
  };
  // Leaves `sent` true in every case. The guided mode stays on this screen for the invite step, so
  // only there is `saving` taken back.
  const finish = (group: Group) => {
    dropDraft();
    if (mode === "guided") {
      setCreated(group);
      setStep(stepOf("invite"));
      setSaving(false);
    } else if (navigation.isFocused()) {
      close(() => openGroup(group));
    } else {
      // The user has gone elsewhere meanwhile, and is left there.
      close();
      toast(t.inviteCreated(group.name));
    }
  };
  const fail = (error: unknown) => {
    // Comes first because `create` is handed on below as the way to try again, and would return at
    // once if this were still true.
    sent.current = false;
    setSaving(false);
    if (error instanceof ArrivedBefore) return void tellArrived(error, create);
    const pinRefused = pinProblem(error);
    answers.change({ pinRefused });
    // Without a pin problem the server's message is shown. A refused pin leads the guided mode to
    // its location step, with the reason in the answers; the quick form shows it in an alert.
    if (pinRefused === null) showAlert(serverMessage(error, t.createGroupFailed));
    else if (mode === "guided") change(stepOf("location"));
    else showAlert(pinRefused);
  };

  return (
    <ListScreen ref={scroll} dockSpace={dockSpace} contentContainerStyle={styles.parts}>
      <Stack.Screen options={{ title: t.createGroup }} />
      {created ? (
        <InviteStep answers={answers} group={created} heading={heading} onGroup={() => openGroup(created)} />
      ) : (
        <FormBody sending={saving} style={styles.parts}>
          <StartCards mode={mode} onPick={setMode} disabled={saving} />
          {mode === "quick" && (
            <CreateGroupForm
              answers={answers}
              nameField={nameField}
              nameWarning={triedNameless && nameless}
              saving={saving}
              onChooseCover={chooseCover}
              onSubmit={() => void create()}
            />
          )}
          {mode === "guided" && (
            <CreateGroupWizard
              answers={answers}
              step={step}
              fromReview={fromReview}
              saving={saving}
              heading={heading}
              nameField={nameField}
              go={go}
              change={change}
              toName={toName}
              onChooseCover={chooseCover}
              onCreate={() => void create()}
            />
          )}
        </FormBody>
      )}
      {cropper}
    </ListScreen>
  );
}

const styles = StyleSheet.create({ parts: { gap: 12 } });
