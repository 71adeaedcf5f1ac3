/*
 * Holds the sheets and menus that can open over a conversation and shows the one that the layer
 * names. The layer belongs to the host: each part here opens or closes by what it finds in it, and
 * asks for a change through onLayer. As there is one value, going from the menu to the report
 * sheet replaces the first with the second. Changes to messages go through the thread, while
 * replies and edits are handed to the host, which passes them to the writing area.
 */
import type { SharedValue } from "react-native-reanimated";
import { EmojiPickerSheet } from "@/emoji/picker/EmojiPickerSheet";
import type { BarFrame } from "@/emoji/reactions/barPlacement";
import { ReactionSheet } from "@/emoji/reactions/ReactionSheet";
import { useMyGroups } from "@/groups/queries";
import { useApi } from "@/session/api/ApiContext";
import type { Person } from "@/session/records";
import { ImpactFeedbackStyle, impactAsync } from "@/ui/haptics";
import type { Frame } from "@/ui/sheets/menuPlacement";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { dmMessages } from "../dmMessages";
import type { Conversation, Message } from "../records";
import type { ThreadState } from "../sync/useThread";
import { emojiGroups } from "./emojiGroups";
import { MessageMenu } from "./menu/MessageMenu";
import { useMessageActions } from "./menu/useMessageActions";
import { ReportSheet } from "./report/ReportSheet";
import { SettingsLayer } from "./settings/SettingsLayer";
import type { MessageTarget } from "./useMessageTarget";

/** What lies above the conversation; one thing at most. */
export type Layer =
  | { kind: "menu"; message: Message; rect: Frame }
  | { kind: "picker" | "reactions"; message: Message }
  | { kind: "settings" }
  /** Of somebody, or of whom the user names in the sheet. */
  | { kind: "report"; person: Person | null };

interface ThreadLayersProps {
  layer: Layer | null;
  onLayer: (layer: Layer | null) => void;
  conversation: Conversation | undefined;
  thread: ThreadState;
  /**
   * The cell of the reaction bar that the finger is over, or null; the host keeps it because the
   * bubbles report it and the menu shows it.
   */
  hover: number | null;
  barFrame: SharedValue<BarFrame | null>;
  /**
   * Gets the index of a cell and not an emoji; the host finds out what the cell stands for.
   */
  onPick: (cell: number) => void;
  onWrite: (target: MessageTarget) => void;
  onOpenPath: (path: string) => void;
}

export function ThreadLayers(props: ThreadLayersProps) {
  const { layer, onLayer, conversation, thread, onWrite, onOpenPath } = props;
  const api = useApi();
  const t = useT(dmMessages);
  const toast = useToast();
  // Shared by all the layers, as closing any of them means the same: no layer at all.
  const close = () => onLayer(null);
  /** As a poll may have changed it since the layer was opened. */
  const current = (message: Message) => thread.messages.find(({ id }) => id === message.id) ?? message;

  // Narrowed once here, so that the rect, which only this kind of layer has, can be read below.
  const menu = layer?.kind === "menu" ? layer : null;
  // Called on every render, as a hook must be, and given null while no menu is open. Reporting is
  // off until the conversation is known.
  const actions = useMessageActions({
    message: menu && current(menu.message),
    mayReport: conversation?.can.report ?? false,
    onClose: close,
    onReply: (message) => onWrite({ kind: "reply", message }),
    onEdit: (message) => onWrite({ kind: "edit", message }),
    // Sets the next layer directly, with the author of the message as the person to report.
    onReport: ({ author }) => onLayer({ kind: "report", person: author }),
    onDelete: async (message) => {
      // The outcome is awaited because the menu can't show it; a removal that comes back as false
      // is told in a toast.
      if (!(await thread.remove(message))) toast(t.messageNotDeleted);
    },
  });

  const picker = layer?.kind === "picker" ? layer.message : null;
  const isSelf = conversation?.isSelfConversation ?? false;
  // The user's groups are asked for only while the picker is open in a conversation with
  // themselves. Otherwise the list is empty unless the query already has data.
  const { data: ownGroups = [] } = useMyGroups({ enabled: picker !== null && isSelf });

  // Looked up afresh on each render, so reactions that come in while the sheet is open show up in
  // it. If the message is no longer in the thread, the copy from when the sheet was opened is
  // used.
  const reacted = layer?.kind === "reactions" ? current(layer.message) : null;
  return (
    <>
      <MessageMenu
        target={menu && { message: current(menu.message), rect: menu.rect }}
        actions={actions}
        hover={props.hover}
        barFrame={props.barFrame}
        onPick={props.onPick}
        onClose={close}
      />
      <EmojiPickerSheet
        open={picker !== null}
        groups={emojiGroups(conversation, ownGroups)}
        noto
        onClose={close}
        onPick={({ emoji, url }) => {
          // The sheet stays mounted while closed, so its callback has to allow for there being no
          // message.
          if (!picker) return;
          // The tap is a nicety: a failure of it is swallowed and doesn't hold up the reaction.
          impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
          void thread.toggleReaction(picker, emoji, url);
          close();
        }}
      />
      <ReactionSheet
        subject={
          reacted && {
            key: ["dm", "reactors", reacted.id],
            // Handed over as a function, with the message id in the key, so that the people behind
            // one message's reactions aren't mixed up with another's.
            load: () => api.reactors(reacted.id),
            reactions: reacted.reactions,
          }
        }
        onClose={close}
        onRemoveMine={(emoji) => {
          // The emoji is one the user has already given, so toggling it takes it away.
          if (reacted) void thread.toggleReaction(reacted, emoji);
          close();
        }}
        onOpenProfile={(userId) => onOpenPath(`/profil/${userId}`)}
      />
      {conversation && (
        <>
          <SettingsLayer
            open={layer?.kind === "settings"}
            conversation={conversation}
            onClose={close}
            onReport={() => onLayer({ kind: "report", person: null })}
            onOpenPath={onOpenPath}
          />
          <ReportSheet
            open={layer?.kind === "report"}
            person={layer?.kind === "report" ? layer.person : null}
            conversation={conversation}
            onClose={close}
          />
        </>
      )}
    </>
  );
}
