import type { Ref } from "react";
import type { PressableProps as PlatformPressableProps, View } from "react-native";

export { Pressable } from "react-native";

export type PressableProps = PlatformPressableProps & { ref?: Ref<View> };
