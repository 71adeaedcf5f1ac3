/*
 * Sets up the navigation stack of the messages tab. Every screen in it is wrapped by the same
 * guard, starts from the same header options and renders inside InMessagesContext; the entries
 * below only state where a named screen differs. The index hides the stack's header, and the
 * new-message screen picks its title from the route's parameters.
 */
import { StyleSheet } from "react-native";
import { Stack, useNavigation } from "expo-router";
import { Pressable } from "@/platform/Pressable";
import { InMessagesContext } from "@/shell/StackTabContext";
import { HeaderStart } from "@/ui/headers/HeaderStart";
import { STACK_HEADER } from "@/ui/headers/stackHeader";
import { guardedScreen } from "@/ui/panels/guardedScreen";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { dmMessages } from "./dmMessages";
import { NewMessageBack } from "./newConversation/NewMessageBack";

/**
 * Header options take functions that return elements. Made here, outside the component, these stay
 * the same functions from one render to the next.
 */
const newMessageBack = () => <NewMessageBack />;
const cancelButton = () => <CancelButton />;

/** The messages tab's own stack; profiles and posts opened from a conversation stay in it. */
export function BeskederLayout() {
  const t = useT(dmMessages);
  return (
    <InMessagesContext value>
      <Stack screenLayout={guardedScreen} screenOptions={STACK_HEADER}>
        <Stack.Screen name="index" options={{ headerShown: false }} />
        <Stack.Screen name="anmodninger" options={{ title: t.messageRequests }} />
        <Stack.Screen
          name="ny"
          options={({ route }) => ({
            title: hasGroup(route.params) ? t.newGroupMessage : t.newMessage,
            headerLeft: newMessageBack,
          })}
        />
        <Stack.Screen
          name="tilfoej"
          options={{
            presentation: "modal",
            headerLeft: cancelButton,
          }}
        />
      </Stack>
    </InMessagesContext>
  );
}

/**
 * The parameters may be missing altogether and have no known shape, so both are checked before
 * `group` is read.
 */
function hasGroup(params: object | undefined): boolean {
  // Any truthy value will do: { group: "1" } gives true, while {} and undefined give false.
  return params !== undefined && "group" in params && Boolean(params.group);
}

/**
 * A component of its own because it needs hooks for the theme, the words and the navigation, which
 * the plain function in the header option only renders. Pressing it goes back one step, which
 * leaves the modal.
 */
function CancelButton() {
  const theme = useTheme();
  const { cancelAccent } = useT(commonMessages);
  const navigation = useNavigation();
  return (
    <HeaderStart>
      <Pressable
        accessibilityRole="button"
        hitSlop={10}
        onPress={() => navigation.goBack()}
        style={styles.cancel}
      >
        <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.label, { color: theme.primary }]}>
          {cancelAccent}
        </Text>
      </Pressable>
    </HeaderStart>
  );
}

/**
 * The height of 44 keeps the short label easy to hit, and the hitSlop widens the target by 10 more
 * on each side.
 */
const styles = StyleSheet.create({
  cancel: { minHeight: 44, justifyContent: "center" },
  label: { fontSize: 17, fontWeight: "400" },
});
