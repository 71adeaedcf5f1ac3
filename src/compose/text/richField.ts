import type { ReactElement } from "react";
import type { FlexStyle, StyleProp, ViewStyle } from "react-native";
import type { Mention, MentionId } from "./mentions";

export interface MentionLabel {
  id: MentionId;
  name: string;
}

/** What a field for long texts holds. `toMarkdown` of its text and mentions is what is stored. */
export interface RichFieldValue {
  text: string;
  mentions: Mention[];
  /** The names of those whom `text` mentions by id: it is stored markdown then, and `mentions` is empty. */
  labels?: MentionLabel[];
}

export interface RichFieldOptions {
  /** A formatted field reads it once, when it is created: to show another value, create another field. */
  value: RichFieldValue;
  onChange: (value: RichFieldValue) => void;
  label: string;
  placeholder?: string;
  /** Whose members are suggested for mentions. */
  groupId?: number;
  /** Whether everyone in the group may be mentioned at once. */
  allowAll?: boolean;
  /** Mentions of everyone don't count right now: they read as plain text. */
  noAll?: boolean;
  size: number;
  lineHeight: number;
  minHeight: number;
  autoFocus?: boolean;
  /** Layout alone. */
  style?: StyleProp<FlexStyle>;
  rowStyle?: StyleProp<ViewStyle>;
  toolHeight?: number;
}

/** The parts of a field, for its host to place, and what the host can have it do. */
export interface RichField {
  input: ReactElement;
  suggestions: ReactElement | null;
  tools: ReactElement;
  /** A link was begun that isn't in the text yet. */
  holdsLink: boolean;
  /** Writes a text at the caret, such as an emoji. */
  insert: (text: string) => void;
  startMention: () => void;
  focus: () => void;
  blur: () => void;
}
