import type { TextProps, ViewProps } from "react-native";

export interface ReadAsOne {
  /** What is said of the whole: who wrote a message, its text and its time. */
  label: string;
  /** What else can be done with it. The first opens its menu. */
  actions: readonly { label: string; run: () => void }[];
}

/**
 * For a message that a finger holds to open its menu. A phone's reader says it all at the text and offers the actions
 * there, as what lies around the text has to stay in its reach.
 */
export function readAsOne({ label, actions }: ReadAsOne): { box: ViewProps; text: TextProps } {
  const named = actions.map((action, index) => ({
    ...action,
    name: index === 0 ? "activate" : `action${index}`,
  }));
  return {
    box: {},
    text: {
      accessible: true,
      accessibilityLabel: label,
      accessibilityActions: named.map((action) => ({ name: action.name, label: action.label })),
      onAccessibilityAction: ({ nativeEvent }) =>
        named.find(({ name }) => name === nativeEvent.actionName)?.run(),
    },
  };
}
