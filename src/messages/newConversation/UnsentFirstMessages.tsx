import { useIsFocused } from "expo-router";
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { UnsentTexts } from "@/compose/composer/UnsentTexts";
import { EDGE } from "@/ui/layout";
import { inLookTime } from "@/ui/forms/useSettledDraft";
import { useStore } from "@/ui/store";
import { useLocale, useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import { useStillInSight } from "@/ui/useStillInSight";
import { PendingBubble } from "../conversation/PendingBubble";
import { dmMessages } from "../dmMessages";
import { isFree, type MessageWriting } from "../messageIn";
import { fullName } from "../names";
import type { Message } from "../records";
import type { PendingMessage } from "../viewRecords";
import {
  canMove,
  type FirstMessagePiece,
  firstMessages,
  type FirstMessageWriting,
  isAmong,
  isFor,
  moveFirstMessage,
  piecesFor,
} from "./firstMessageTo";
import { type Arrived, useFirstMessage } from "./useFirstMessage";

const GAP = 6;

interface FirstMessagesForProps {
  people: readonly number[];
  /** The field in which one of them goes on, and who reads it by now: somebody may have joined. */
  into?: { field: MessageWriting; readPeople: () => Promise<readonly number[] | null> };
  /** One that its own screen shows. */
  except?: FirstMessageWriting;
  /** What is read of their conversation, and may have brought one. */
  messages?: readonly Message[];
  onArrived: (arrived: Arrived) => void;
}

/**
 * The first messages for exactly these people that aren't sent, wherever they were begun: nobody finds the way back to
 * that screen. Its host gives it a key of the people.
 */
export function FirstMessagesFor({ people, into, except, ...props }: FirstMessagesForProps) {
  const [found, setFound] = useState<readonly FirstMessageWriting[]>([]);
  const isInSight = useStillInSight();
  const look = useLatest(async () => {
    const forThem = () =>
      firstMessages().filter((one) => one !== except && piecesFor(one.state.get(), people).length > 0);
    const isMovable = forThem().some(({ state }) => piecesFor(state.get(), people).some(canMove));
    if (into && isFree(into.field) && isMovable) {
      const now = await inLookTime(into.readPeople());
      // Below another screen, it would take away what is being typed there.
      if (String(now) === String(people) && isInSight()) moveFirstMessage(people, into.field);
    }
    setFound(forThem());
  });
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) void look();
  }, [isFocused, look]);
  return found.map((writing) => (
    <OfOneScreen key={writing.key} writing={writing} people={people} {...props} />
  ));
}

interface OfOneScreenProps extends Pick<FirstMessagesForProps, "people" | "messages" | "onArrived"> {
  writing: FirstMessageWriting;
}

function OfOneScreen({ writing, people, messages = [], onArrived }: OfOneScreenProps) {
  const pieces = piecesFor(useStore(writing.state), people).filter((piece) => !isAmong(piece, messages));
  const isInSight = useStillInSight();
  // Whoever has gone elsewhere by then isn't taken away from there.
  const arrived = (answer: Arrived) => {
    if (isInSight()) onArrived(answer);
  };
  const { send } = useFirstMessage(writing, arrived, messages.at(-1)?.id);
  const showsFailures = useLatest(() => {
    const { field, sent } = writing.state.get();
    return isInSight() && [field, ...sent].every((piece) => piece.problem === null || isFor(piece, people));
  });
  useEffect(() => writing.screens.show(showsFailures), [writing, showsFailures]);
  return <UnsentFirstMessages writing={writing} pieces={pieces} people={people} onRetry={send} />;
}

interface UnsentFirstMessagesProps {
  writing: FirstMessageWriting;
  pieces: readonly FirstMessagePiece[];
  /** Those whom the screen shows: of others it is said whom a message is for. */
  people: readonly number[];
  onRetry: (piece: FirstMessagePiece) => Promise<void>;
}

export function UnsentFirstMessages({ writing, pieces, people, onRetry }: UnsentFirstMessagesProps) {
  const t = useT(dmMessages);
  const locale = useLocale();
  const namesOf = ({ content }: FirstMessagePiece) =>
    content.people.map((person) => fullName(person, locale)).join(", ");
  return (
    <>
      <View style={styles.texts}>
        <UnsentTexts
          writing={writing}
          pieces={pieces}
          whom={(piece) => (isFor(piece, people) ? null : `${t.to} ${namesOf(piece)}`)}
          failed={t.messageNotSent}
          onRetry={(piece) => void onRetry(piece)}
          gap={GAP}
        />
        {/* Keeps a distance from what follows, but only when there is a text. */}
        <View />
      </View>
      {pieces
        .filter(({ isAway }) => isAway)
        .map(({ id, content }) => (
          <PendingBubble key={id} pending={onItsWay(content.text)} onRetry={() => {}} onDiscard={() => {}} />
        ))}
    </>
  );
}

function onItsWay(body: string): PendingMessage {
  return {
    tempId: "first",
    body,
    replyTo: null,
    files: [],
    createdAt: "",
    firstSentAt: "",
    failed: false,
    after: 0,
  };
}

const styles = StyleSheet.create({
  texts: { gap: GAP, paddingHorizontal: EDGE },
});
