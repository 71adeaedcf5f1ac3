/*
 * Pins down how text styles become what is drawn. A table feeds styles, looks and options straight
 * to `typeset` and compares the flattened style and the remaining cap. The tests after it render
 * components, because inherited size, live regions and field padding only show in the props that
 * reach the platform's elements.
 */
import { act, render, screen } from "@testing-library/react-native";
import { StyleSheet, type TextStyle } from "react-native";
import { DEFAULT_LOOK, LookProvider, setLookChoice, type Look } from "./look";
import { Text } from "./Text";
import { TextInput } from "./TextInput";
import { DISPLAY, typeset } from "./typography";

/**
 * Sets the scale and weight directly rather than through `setLookChoice`, so a case can use any
 * number, such as 1.15.
 */
const look = (scale: number, bold = false): Look => ({ ...DEFAULT_LOOK, scale, bold });
/**
 * The family name alone carries weight and slant, so the other two are expected to be reset to
 * normal: weight 700 becomes Inter-SemiBold with `fontWeight` "normal".
 */
const face = (fontFamily: string) => ({ fontFamily, fontStyle: "normal", fontWeight: "normal" });

interface Case {
  of: string;
  style?: TextStyle;
  look?: Look;
  options?: Parameters<typeof typeset>[2];
  drawn: object;
  /**
   * What is left of the cap after scaling. Left out, it asserts that no cap is passed on.
   */
  cap?: number;
}

test.each<Case>([
  { of: "plain text", drawn: face("Inter-Light") },
  { of: "bold text", look: look(1, true), drawn: face("Inter-Regular") },
  { of: "larger text", look: look(1.3, true), drawn: { ...face("Inter-Regular"), fontSize: 14 * 1.3 } },
  { of: "an unknown weight", style: { fontWeight: "heavy" as "bold" }, drawn: face("Inter-Light") },
  { of: "weight 700", style: { fontWeight: "700" }, drawn: face("Inter-SemiBold") },
  { of: "a weight as a number", style: { fontWeight: 600 }, look: look(1, true), drawn: face("Inter-Bold") },
  { of: "italic", style: { fontStyle: "italic", fontWeight: "400" }, drawn: face("Inter-Italic") },
  {
    of: "a cap under the user's size",
    style: { fontSize: 16, lineHeight: 20 },
    look: look(1.3),
    options: { maxFontSizeMultiplier: 1.2 },
    drawn: { ...face("Inter-Light"), fontSize: 16 * 1.2, lineHeight: 20 * 1.2 },
    cap: 1,
  },
  {
    of: "a cap that brings the scale back to 1",
    look: look(1.3),
    options: { maxFontSizeMultiplier: 1 },
    drawn: face("Inter-Light"),
    cap: 1,
  },
  {
    of: "a cap on small text",
    style: { fontSize: 16 },
    look: look(0.9),
    options: { maxFontSizeMultiplier: 1.2 },
    drawn: { ...face("Inter-Light"), fontSize: 16 * 0.9 },
    cap: 1.2 / 0.9,
  },
  {
    of: "text that isn't scaled",
    style: { fontSize: 16 },
    look: look(1.3),
    options: { allowFontScaling: false, maxFontSizeMultiplier: 1.2 },
    drawn: { ...face("Inter-Light"), fontSize: 16 },
    cap: 1.2,
  },
  {
    of: "the display face",
    style: { ...DISPLAY, fontSize: 20 },
    look: look(1.15),
    drawn: { ...DISPLAY, fontSize: 23 },
  },
])("typesets $of", ({ style, look: given, options, drawn, cap }) => {
  const set = typeset(style, given, options);
  expect(StyleSheet.flatten(set.style)).toEqual(drawn);
  expect(set.maxFontSizeMultiplier).toBe(cap);
});

test("text inside text inherits the size, which is scaled once and at once", () => {
  render(
    <LookProvider>
      <Text style={{ fontSize: 20 }}>
        outer <Text>inner</Text> <Text style={{ fontSize: 10 }}>small</Text>
      </Text>
    </LookProvider>,
  );
  // Changed after the first render, so the mounted texts have to follow the look without being
  // made anew.
  act(() => setLookChoice("textSize", "larger"));
  const drawn = [/outer/, "inner", "small"].map((text) =>
    StyleSheet.flatten(screen.getByText(text).props.style),
  );
  // 20 * 1.3 is 26 and 10 * 1.3 is 13. The inner text must have no size of its own: one set there
  // would no longer follow the text around it.
  expect(drawn.map(({ fontSize }) => fontSize)).toEqual([26, undefined, 13]);
});

test("a text that changes is read again where it says so", () => {
  render(<Text aria-live="polite">3 / 6</Text>);
  expect(screen.getByText("3 / 6").props.accessibilityLiveRegion).toBe("polite");
});

test("a field of set height is padded only as it asks", () => {
  render(
    <>
      <TextInput placeholder="bare" style={{ height: 44 }} />
      <TextInput placeholder="padded" style={{ height: 44, paddingVertical: 6 }} />
      <TextInput placeholder="free" />
    </>,
  );
  const drawn = ["bare", "padded", "free"].map((name) =>
    StyleSheet.flatten(screen.getByPlaceholderText(name).props.style),
  );
  // Only a set height without any padding gets the 0. The field without a height stays undefined,
  // which leaves the platform's own padding in place.
  expect(drawn.map(({ paddingVertical }) => paddingVertical)).toEqual([0, 6, undefined]);
});
