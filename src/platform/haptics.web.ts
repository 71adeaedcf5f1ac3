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

/** A browser has nothing to feel: what was asked for is kept here for tests to read. */
export const hapticCalls: ("selection" | ImpactFeedbackStyle | NotificationFeedbackType)[] = [];

export async function selectionAsync(): Promise<void> {
  hapticCalls.push("selection");
}

export async function impactAsync(style: ImpactFeedbackStyle): Promise<void> {
  hapticCalls.push(style);
}

export async function notificationAsync(type: NotificationFeedbackType): Promise<void> {
  hapticCalls.push(type);
}
