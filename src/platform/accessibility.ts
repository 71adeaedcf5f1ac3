/*
 * Reads one of two phone settings and follows its changes. The name given picks both the question
 * and the event that belongs to it, so the two can't get mixed up.
 */
import { AccessibilityInfo } from "react-native";

export interface PhoneSetting {
  read(): Promise<boolean>;
  onChange(listener: (on: boolean) => void): () => void;
}

export function phoneSetting(name: "highTextContrast" | "grayscale"): PhoneSetting {
  const contrast = name === "highTextContrast";
  return {
    read: () =>
      contrast ? AccessibilityInfo.isHighTextContrastEnabled() : AccessibilityInfo.isGrayscaleEnabled(),
    onChange(listener) {
      const event = contrast ? "highTextContrastChanged" : "grayscaleChanged";
      const subscription = AccessibilityInfo.addEventListener(event, listener);
      // Until this is called, the listener stays registered with the system.
      return () => subscription.remove();
    },
  };
}
