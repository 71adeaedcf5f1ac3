import { createContext, memo, useEffect, useRef, type ReactNode } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { outOfReach } from "@/platform/spoken/outOfReach";

/** The key of the shown page; null outside kept pages. */
export const KeptActive = createContext<string | null>(null);
/** Whether the page around is the shown one; null, which counts as shown, outside kept pages. */
export const KeptShown = createContext<boolean | null>(null);

/** Adds the shown page to those that are kept. The owner makes the set once and calls this at every drawing. */
export function visit<Key extends string>(visited: Set<Key>, key: Key): Set<Key> {
  return visited.add(key);
}

interface Props<Key extends string> {
  active: Key;
  visited: ReadonlySet<Key>;
  render: (key: Key) => ReactNode;
}

/** Keeps every page that was once shown, so that the user comes back to it as they left it. */
export function KeptPages<Key extends string>({ active, visited, render }: Props<Key>) {
  // The owner's set grows in place, which the compiler's own memory of it wouldn't notice.
  "use no memo";
  // Android leaves the keyboard to a field that nobody sees any more.
  const before = useRef(active);
  useEffect(() => {
    if (before.current !== active) Keyboard.dismiss();
    before.current = active;
  }, [active]);
  return (
    <KeptActive value={active}>
      <View style={styles.fill}>
        {[...visited].map((key) => {
          const shown = key === active;
          return (
            <View key={key} {...outOfReach(!shown)} style={shown ? styles.shown : styles.hidden}>
              <KeptShown value={shown}>
                <Page pageKey={key} shown={shown} render={render} />
              </KeptShown>
            </View>
          );
        })}
      </View>
    </KeptActive>
  );
}

interface PageProps {
  pageKey: string;
  shown: boolean;
  /** Written as a method, so that a function for certain keys only fits too. */
  render(pageKey: string): ReactNode;
}

// By hand, because it is the behaviour: a hidden page stands still, and one that comes back with the same `render`
// is as it was.
const Page = memo(
  ({ pageKey, render }: PageProps) => render(pageKey),
  (before, now) => !now.shown || before.render === now.render,
);
Page.displayName = "KeptPage";

const styles = StyleSheet.create({
  fill: { flex: 1 },
  shown: { ...StyleSheet.absoluteFill, opacity: 1, zIndex: 1 },
  hidden: { ...StyleSheet.absoluteFill, opacity: 0, zIndex: 0, pointerEvents: "none" },
});
