/*
 * Puts each kind of layer behind a button: toasts, confirmations, sheets, action sheets, context
 * menus and a floating bar. Page nests the providers, and Openers sits inside them all because its
 * parts use their hooks. Layers owned by the page are opened by local state, while toasts,
 * questions and the app-wide action sheet are opened by calling a function. Most choices answer
 * with a toast, which shows that the handler ran.
 */
import { useRef, useState } from "react";
import { View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { focusReader } from "@/platform/spoken/readerFocus";
import { Button } from "@/ui/controls/Button";
import { TextField } from "@/ui/controls/TextField";
import { FloatingHost } from "@/ui/floating/FloatingHost";
import { useFloating } from "@/ui/floating/useFloating";
import { ActionSheet } from "@/ui/sheets/ActionSheet";
import { ActionSheetProvider, useActionSheet } from "@/ui/sheets/ActionSheetProvider";
import { ContextMenu, measureTarget, type MenuTarget } from "@/ui/sheets/ContextMenu";
import { ReactionBar } from "@/ui/sheets/ReactionBar";
import { Sheet } from "@/ui/sheets/Sheet";
import { SheetTitle } from "@/ui/sheets/SheetRows";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { Text } from "@/ui/Text";
import { QUICK_REACTIONS, useTheme } from "@/ui/theme";
import { ToastProvider, useToast } from "@/ui/toast";

export const title = "Layers";

/**
 * 18 rows to make the menu long, alternating short and long labels: row 0 reads "Række 1", row 1
 * gets the long text, row 2 reads "Række 3".
 */
const LONG_MENU = Array.from({ length: 18 }, (_, row) => ({
  key: `row ${row}`,
  label: row % 2 ? "Flyt opslaget til et andet lokalområde" : `Række ${row + 1}`,
}));

/** Sheets, menus, confirmations and toasts, each behind the button that opens it. */
export function Page() {
  // The minimum height leaves room for the layers, such as the floating bar placed 540 down, even
  // though the buttons alone are shorter.
  return (
    <View style={{ minHeight: 844 }}>
      <ToastProvider>
        <ActionSheetProvider>
          <FloatingHost>
            <Openers />
          </FloatingHost>
        </ActionSheetProvider>
      </ToastProvider>
    </View>
  );
}

/**
 * The bar isn't rendered where it is written: useFloating receives it as an element and shows it
 * for as long as it isn't null. The opener keeps a ref so that the screen reader can be sent back
 * to it.
 */
function FloatingBar() {
  const theme = useTheme();
  const toast = useToast();
  const opener = useRef<View>(null);
  const [open, setOpen] = useState(false);
  // Used when the user ends the layer, by choosing a reaction or dismissing it. It returns the
  // reader's focus to the opener, which a plain setOpen(false) doesn't.
  const close = () => {
    setOpen(false);
    // The opener is out of reach until the layer has gone.
    requestAnimationFrame(() => focusReader(opener.current));
  };
  // Starts with the first reaction selected and the fourth cell, index 3, in its hover look, so
  // both states show without touching the bar.
  const bar = (
    <View style={{ position: "absolute", left: 12, top: 540 }}>
      <ReactionBar
        options={QUICK_REACTIONS.map((emoji) => ({ emoji }))}
        selected={[QUICK_REACTIONS[0]]}
        hover={3}
        rise
        focus
        onPress={(cell) => {
          close();
          toast(`Reaktion ${cell}`);
        }}
      />
    </View>
  );
  useFloating(open ? bar : null, (dismissed) => {
    // A dismissal by the user gives focus back to the opener. When the layer closes for another
    // reason the state is cleared but focus is left alone, so the reader isn't pulled away from
    // where it has gone. The state must be cleared in both cases, or the bar would still be passed
    // in on the next render.
    if (dismissed) close();
    else setOpen(false);
    toast(dismissed ? "Lukket af brugeren" : "Lukket i forbifarten");
  });
  return (
    <Pressable ref={opener} accessibilityRole="button" onPress={() => setOpen(true)} style={{ padding: 12 }}>
      <Text style={{ color: theme.primary }}>Svævende bjælke</Text>
    </Pressable>
  );
}

function Openers() {
  return (
    <View style={{ padding: 12, gap: 10, alignItems: "flex-start" }}>
      <Messages />
      <OwnSheet />
      <Actions />
      <Menus />
      <FloatingBar />
    </View>
  );
}

/** Toasts and questions. */
function Messages() {
  const toast = useToast();
  // confirm takes a title, an explanation, the label of the button and the action to run on
  // consent; sayFailed just reports. Nothing is really deleted here.
  const { confirm, sayFailed } = useConfirm();
  return (
    <>
      <Button label="Toast" onPress={() => toast("Linket er kopieret")} />
      <Button
        label="Lang toast"
        onPress={() => toast("Ændringen blev ikke gemt, fordi der ikke er forbindelse til serveren lige nu")}
      />
      <Button
        label="Bekræft"
        variant="destructive"
        onPress={() => confirm("Slet opslaget?", "Det kan ikke fortrydes.", "Slet", () => toast("Slettet"))}
      />
      <Button label="Fejl" variant="outline" onPress={() => sayFailed("Opslaget blev ikke slettet")} />
    </>
  );
}

/**
 * Shows a sheet with a text field and a question asked on top of it. The field keeps its own text,
 * and saving discards it after the toast.
 */
function OwnSheet() {
  const toast = useToast();
  const { confirm } = useConfirm();
  const [open, setOpen] = useState(false);
  // Also given to the confirmation as its action, so the sheet stays open while the question is
  // asked and goes away once discarding is confirmed.
  const close = () => setOpen(false);
  return (
    <>
      <Button label="Ark med felt" variant="secondary" onPress={() => setOpen(true)} />
      <Sheet open={open} onClose={close} onOpened={() => toast("Arket er åbnet")}>
        <SheetTitle>Omdøb samtalen</SheetTitle>
        <View style={{ paddingHorizontal: 20, gap: 12 }}>
          <TextField aria-label="Navn" autoFocus defaultValue="Naboerne" />
          <Button
            label="Gem"
            onPress={() => {
              toast("Navnet er gemt");
              close();
            }}
          />
          <Button
            label="Kassér"
            variant="outline"
            onPress={() => confirm("Kassér ændringen?", "Navnet bliver som før.", "Kassér", close)}
          />
        </View>
      </Sheet>
    </>
  );
}

/** Sheets of actions: one that a screen draws itself, and the one that the app has for everybody. */
function Actions() {
  const toast = useToast();
  // The app's own sheet is opened by a call and needs no state here, unlike the ActionSheet below,
  // which this component renders and controls through open.
  const showActions = useActionSheet();
  const [open, setOpen] = useState(false);
  return (
    <>
      <Button label="Handlinger" variant="secondary" onPress={() => setOpen(true)} />
      <Button
        label="Appens ark"
        variant="secondary"
        onPress={() =>
          showActions("Del opslaget", [
            { text: "Send som besked", icon: "messages", onPress: () => toast("Send som besked") },
            {
              text: "Et trin til",
              icon: "chevron-forward",
              // Opens a second sheet from within an action of the first, which tests one replacing
              // the other. It passes undefined to show a sheet without a title.
              onPress: () =>
                showActions(undefined, [{ text: "Trin to", icon: "add", onPress: () => toast("Trin to") }]),
            },
          ])
        }
      />
      <ActionSheet
        open={open}
        onClose={() => setOpen(false)}
        title="Notifikationer fra gruppen"
        actions={[
          {
            label: "Alle opslag",
            icon: "notifications-outline",
            selected: true,
            onPress: () => toast("Alle"),
          },
          { label: "Kun omtaler", icon: "at-outline", onPress: () => toast("Kun omtaler") },
          {
            label: "Fastgør",
            icon: "pin-outline",
            disabled: true,
            hint: "Kun administratorer kan fastgøre opslag",
            // The disabled action keeps a handler, so a press that got through would be seen as a
            // toast; its hint gives the reason it can't be used.
            onPress: () => toast("Fastgør"),
          },
          {
            label: "Forlad gruppen",
            icon: "exit-outline",
            destructive: true,
            onPress: () => toast("Forladt"),
          },
        ]}
      />
    </>
  );
}

/** Menus around an element, which stays uncovered. */
function Menus() {
  const theme = useTheme();
  const toast = useToast();
  // Null means closed. The extra long flag is for this component, which reads it when building the
  // actions and puts LONG_MENU before the usual three.
  const [target, setTarget] = useState<(MenuTarget & { long?: boolean }) | null>(null);
  // Lives outside the menu, so the check mark is remembered the next time it opens.
  const [muted, setMuted] = useState(false);
  const row = useRef<View>(null);
  // Measures the row at each opening, because its place may have changed since the last. The menu
  // appears around the row and not the pressed button. The extras are spread last and win over the
  // measurements, which is how the sorting menu turns the hole off.
  const openMenu = (extra: Partial<MenuTarget> & { long?: boolean }) =>
    measureTarget(row.current, (measured) => setTarget({ ...measured, ...extra }));
  return (
    <>
      <View
        ref={row}
        style={{ alignSelf: "stretch", padding: 14, borderRadius: 12, backgroundColor: theme.fill }}
      >
        <Text style={{ color: theme.text }}>Anna har skrevet et opslag i gruppen</Text>
      </View>
      <Button label="Menu" onPress={() => openMenu({})} />
      <Button
        label="Menu med reaktioner"
        onPress={() => openMenu({ reactions: { options: QUICK_REACTIONS, current: QUICK_REACTIONS[1] } })}
      />
      <Button label="Sortering" onPress={() => openMenu({ hole: false })} />
      <Button label="Lang menu" onPress={() => openMenu({ long: true })} />
      <ContextMenu
        target={target}
        actions={[
          ...(target?.long ? LONG_MENU : []),
          { key: "read", label: "Markér som ulæst", icon: "mail-unread-outline" },
          { key: "mute", label: "Slå lyd fra", checked: muted },
          { key: "delete", label: "Slet", icon: "trash-outline", destructive: true },
        ]}
        onAction={(key) => {
          // Clearing the target closes the menu first; the toast then shows the action's key, such
          // as "read", and not its label.
          setTarget(null);
          // Muting is the one action with a lasting effect, flipping the check mark; the others
          // end with the toast.
          if (key === "mute") setMuted(!muted);
          toast(key);
        }}
        onReact={(emoji) => {
          // A reaction closes the menu as an action does. The current reaction is fixed by the
          // opener, so the choice isn't marked next time.
          setTarget(null);
          toast(emoji);
        }}
        onClose={() => setTarget(null)}
      />
    </>
  );
}
