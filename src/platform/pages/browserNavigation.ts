/** What is used here of the browser's own Navigation interface, which TypeScript doesn't know yet. */
export interface NavigateEvent extends Event {
  readonly navigationType: "push" | "replace" | "reload" | "traverse";
  /** True for the browser's own buttons, false for the steps through the history that a script takes. */
  readonly userInitiated: boolean;
  readonly destination: { readonly url: string; readonly index: number; readonly sameDocument: boolean };
  readonly formData: FormData | null;
  /** A text when the link asks the browser to save what it leads to. */
  readonly downloadRequest: string | null;
}

export interface NavigatedWindow extends Window {
  /** Older browsers lack it. */
  readonly navigation?: {
    readonly currentEntry: { readonly index: number } | null;
    addEventListener(type: "navigate", listener: (event: NavigateEvent) => void): void;
  };
}
