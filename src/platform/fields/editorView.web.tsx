import { useEffect, useLayoutEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { EnrichedTextInput } from "react-native-enriched-html";
import type { EditorViewProps } from "./editorView";

/** Gives a browser's editor a label, an end to its lists, the lines of what is pasted, and the phone's habits. */
export function EditorView({
  ref,
  accessibilityLabel: label,
  placeholder,
  onHtml,
  onEndMention,
  ...props
}: EditorViewProps) {
  const frame = useRef<View>(null);
  // With another one, the editor would begin anew with its first text.
  const [firstPlaceholder] = useState(placeholder);

  useLayoutEffect(() => {
    const field = editable(frame.current);
    field?.setAttribute("role", "textbox");
    field?.setAttribute("aria-multiline", "true");
    if (label) field?.setAttribute("aria-label", label);
  });
  useEffect(() => {
    const element: unknown = frame.current;
    if (!(element instanceof HTMLElement)) return;
    return afterChanges(element, () => void ref.current?.getHTML().then(onHtml));
  }, [ref, onHtml]);
  useEffect(() => {
    const element: unknown = frame.current;
    if (!(element instanceof HTMLElement)) return;
    const endList = (event: KeyboardEvent) => {
      const list = event.key === "Enter" && !event.isComposing && listOfEmptyItem();
      if (!list) return;
      event.preventDefault();
      event.stopPropagation();
      if (list.tagName === "OL") ref.current?.toggleOrderedList();
      else ref.current?.toggleUnorderedList();
    };
    element.addEventListener("keydown", endList, true);
    element.addEventListener("paste", keepEmptyLines, true);
    return () => {
      element.removeEventListener("keydown", endList, true);
      element.removeEventListener("paste", keepEmptyLines, true);
    };
  }, [ref]);
  return (
    <View ref={frame} style={styles.frame}>
      <EnrichedTextInput
        {...props}
        ref={ref}
        placeholder={firstPlaceholder}
        // A mention is still being typed while somebody goes to its suggestions.
        onEndMention={(indicator) => {
          if (editable(frame.current)?.contains(document.activeElement)) onEndMention?.(indicator);
        }}
      />
    </View>
  );
}

function editable(frame: unknown): Element | null {
  return frame instanceof HTMLElement ? frame.querySelector("[contenteditable]") : null;
}

/** Of a plain text that is pasted, the editor would leave out the empty lines: it gets them as paragraphs. */
function keepEmptyLines(event: ClipboardEvent): void {
  const { clipboardData: pasted, target } = event;
  const lines = pasted?.getData("text/plain").split(/\r\n?|\n/) ?? [];
  if (pasted?.getData("text/html") || !lines.slice(0, -1).includes("")) return;
  event.preventDefault();
  event.stopPropagation();
  const page = document.createElement("div");
  for (const line of lines) page.appendChild(document.createElement("p")).textContent = line;
  const clipboardData = new DataTransfer();
  clipboardData.setData("text/html", page.innerHTML);
  target?.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
}

/** The list in whose empty item the caret stands. */
function listOfEmptyItem(): Element | null {
  const place = getSelection()?.anchorNode;
  const item = (place instanceof Element ? place : place?.parentElement)?.closest("li");
  return item && !item.textContent ? item.parentElement : null;
}

/**
 * The phone's view writes its HTML beside the typing. The editor would do it before the letter shows, so it is asked
 * for it right after that. A page in the background shows nothing, hence the timer. Whoever goes on to a button has said
 * all before they press it.
 */
function afterChanges(element: HTMLElement, tell: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let frame = 0;
  const stop = () => {
    clearTimeout(timer);
    cancelAnimationFrame(frame);
    timer = undefined;
  };
  const tellNow = () => {
    stop();
    tell();
  };
  const observer = new MutationObserver(() => {
    if (timer !== undefined) return;
    timer = setTimeout(tellNow, 100);
    frame = requestAnimationFrame(() => {
      clearTimeout(timer);
      timer = setTimeout(tellNow);
    });
  });
  observer.observe(element, { subtree: true, childList: true, characterData: true, attributes: true });
  const tellRest = () => {
    if (timer !== undefined) tellNow();
  };
  element.addEventListener("focusout", tellRest);
  return () => {
    element.removeEventListener("focusout", tellRest);
    observer.disconnect();
    tellRest();
  };
}

const styles = StyleSheet.create({ frame: { flexGrow: 1 } });
