/*
 * Reads settings of the phone that concern display and motion, and follows their changes. A table
 * pairs each name with its query and its event, from which `phoneSetting` makes one common shape.
 */
import { AccessibilityInfo } from "react-native";

export interface PhoneSetting {
  read(): Promise<boolean>;
  onChange(listener: (on: boolean) => void): () => void;
}

const SETTINGS = {
  highTextContrast: {
    read: () => AccessibilityInfo.isHighTextContrastEnabled(),
    event: "highTextContrastChanged",
  },
  grayscale: { read: () => AccessibilityInfo.isGrayscaleEnabled(), event: "grayscaleChanged" },
  reducedMotion: { read: () => AccessibilityInfo.isReduceMotionEnabled(), event: "reduceMotionChanged" },
} as const;

/**
 * Taken from the table, so a new entry there must also get a query in the browser's `Record`.
 */
export type PhoneSettingName = keyof typeof SETTINGS;

export function phoneSetting(name: PhoneSettingName): PhoneSetting {
  const { read, event } = SETTINGS[name];
  return {
    read,
    onChange(listener) {
      const subscription = AccessibilityInfo.addEventListener(event, listener);
      return () => subscription.remove();
    },
  };
}
