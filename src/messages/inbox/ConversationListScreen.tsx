/*
 * Frames the conversation list in one of two ways: the inbox under a hiding header with a button
 * for a new message, the requests on a plain page. Each frame holds the height of the search field
 * in state, because the list measures it and needs it back as a prop.
 */
import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRouter, useScrollToTop } from "expo-router";
import { HeaderIconButton } from "@/ui/headers/HeaderIconButton";
import { HidingHeader, type ScrollTarget } from "@/ui/headers/HidingHeader";
import { PAGE_HEADER_H } from "@/ui/headers/measures";
import { PageHeader } from "@/ui/headers/PageHeader";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";
import { ConversationList } from "./ConversationList";

/** The user's conversations; or only the requests of people who want to write to them. */
export function ConversationListScreen({ requestsOnly = false }: { requestsOnly?: boolean }) {
  return requestsOnly ? <Requests /> : <Inbox />;
}

function Inbox() {
  const t = useT(dmMessages);
  const router = useRouter();
  // Stays 0 until the list has laid out its search field and reported the height, which then also
  // tells HidingHeader how much to tuck.
  const [searchHeight, setSearchHeight] = useState(0);
  const list = useRef<ScrollTarget>(null);
  // Pressing the tab that is already open scrolls to the top through this ref, which is handed to
  // HidingHeader as scrollRef.
  useScrollToTop(list);
  const header = (
    <PageHeader title={t.messages}>
      <HeaderIconButton
        icon="create-outline"
        label={t.newMessage}
        onPress={() => router.push("/beskeder/ny")}
      />
    </PageHeader>
  );
  return (
    <HidingHeader header={header} height={PAGE_HEADER_H} tuck={searchHeight} scrollRef={list}>
      <ConversationList searchHeight={searchHeight} onSearchHeight={setSearchHeight} />
    </HidingHeader>
  );
}

/**
 * Has no HidingHeader around it, so it paints the ground colour itself.
 */
function Requests() {
  const theme = useTheme();
  const [searchHeight, setSearchHeight] = useState(0);
  return (
    <View style={[styles.page, { backgroundColor: theme.ground }]}>
      <ConversationList requestsOnly searchHeight={searchHeight} onSearchHeight={setSearchHeight} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
