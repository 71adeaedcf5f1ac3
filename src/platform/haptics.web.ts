/**
 * Lets callers ask for haptic feedback in a browser too: the enums supply the values they pass,
 * and the functions resolve without doing anything.
 */
export enum ImpactFeedbackStyle {
  Light = "light",
  Medium = "medium",
  Heavy = "heavy",
  Soft = "soft",
  Rigid = "rigid",
}

export enum NotificationFeedbackType {
  Success = "success",
  Warning = "warning",
  Error = "error",
}

/** A browser has nothing to feel. */
export async function selectionAsync(): Promise<void> {}

export async function impactAsync(_style: ImpactFeedbackStyle): Promise<void> {}

export async function notificationAsync(_type: NotificationFeedbackType): Promise<void> {}
