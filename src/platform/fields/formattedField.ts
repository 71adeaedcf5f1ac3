import type { ReactElement, Ref } from "react";
import type { ColorValue } from "react-native";

export type Format =
  "h1" | "h2" | "h3" | "h4" | "h5" | "h6" | "bullet" | "numbered" | "bold" | "italic" | "link";

/** Which formats hold where the caret is, and which can't be used there. */
export interface FormatState {
  active: ReadonlySet<Format>;
  blocked: ReadonlySet<Format>;
}

/** A stretch of the text as it is shown, and the text in it. */
export interface TextStretch {
  start: number;
  end: number;
  text: string;
}

/** What a formatted field can be told to do. */
export interface FormattedField {
  focus: () => void;
  blur: () => void;
  /** Puts other content in the place of all there is. */
  setHtml: (html: string) => void;
  select: (start: number, end: number) => void;
  toggle: (format: Exclude<Format, "link">) => void;
  setLink: (start: number, end: number, text: string, address: string) => void;
  removeLink: (start: number, end: number) => void;
  /** Writes an "@", as a word of its own where the caret stands right behind another. */
  startMention: (isBehindWord: boolean) => void;
  /** Puts a mention in the place of what was typed of it. */
  setMention: (name: string, id: string) => void;
}

export interface FormattedInputProps {
  ref?: Ref<FormattedField>;
  /** What it holds at first; read once. */
  html: string;
  label: string;
  placeholder?: string;
  autoFocus?: boolean;
  /** Stands in its place until its code is there. */
  meanwhile: ReactElement;
  type: { fontFamily: string; fontSize: number; lineHeight: number };
  colours: Record<"text" | "accent" | "placeholder" | "selection", ColorValue>;
  onFocus: () => void;
  /** Also of what the field makes of its first content, before anybody has touched it. */
  onHtml: (html: string) => void;
  onText: (text: string) => void;
  onFormats: (formats: FormatState) => void;
  onSelect: (selection: TextStretch) => void;
  /** The link at the caret. */
  onLink: (link: TextStretch | null) => void;
  /** What is typed behind an "@"; null when no mention is being typed any more. */
  onMention: (query: string | null) => void;
}

export type FormattedEditorProps = Omit<FormattedInputProps, "meanwhile">;
