/*
 * Draws text through `typeset` with the current look, and tells texts inside it through a context
 * that they are nested, so that they can inherit rather than set a size again.
 */
import { createContext, useContext, type ReactNode, type Ref } from "react";
import { Text as PlatformText, type TextProps as PlatformTextProps } from "react-native";
import { liveText } from "@/platform/spoken/liveText";
import { useLook } from "./look";
import { typeset } from "./typography";

export type TextProps = PlatformTextProps & { ref?: Ref<PlatformText> };

const InsideText = createContext(false);

/** All text on screen: drawn in the client's face, at the user's text size and weight. */
export function Text({ style, children, "aria-live": live, ...props }: TextProps) {
  const look = useLook();
  const nested = useContext(InsideText);
  // Spread last in the element below, so the computed style and cap win over the caller's props.
  const drawn = typeset(style, look, {
    nested,
    allowFontScaling: props.allowFontScaling,
    maxFontSizeMultiplier: props.maxFontSizeMultiplier,
  });
  return (
    <PlatformText {...props} {...liveText(live)} {...drawn}>
      {nested || isPlain(children) ? children : <InsideText value={true}>{children}</InsideText>}
    </PlatformText>
  );
}

/**
 * A lone string or number can't contain another text, so it needs no provider around it.
 */
function isPlain(children: ReactNode): boolean {
  return typeof children === "string" || typeof children === "number";
}
