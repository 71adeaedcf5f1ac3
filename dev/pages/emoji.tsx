/*
 * Shows emojis as glyphs, as reactions on a post, and in the picker, all fed by a demo transport
 * instead of a server. Page supplies the query client, the api and the toasts, and Routes shows
 * Samples as the index screen. The reactions share one local summary: chips, like buttons, the
 * double tap and the sheet read it, and changes go through the same toggle. Changes stay on the
 * page and are not sent to the demo.
 */
import { useState } from "react";
import { View } from "react-native";
import { QueryClientProvider } from "@tanstack/react-query";
import { createDemo } from "@/demo/createDemo";
import { inlinePictures } from "@/demo/pictures/addresses";
import { EmojiPickerSheet } from "@/emoji/picker/EmojiPickerSheet";
import { LikeButton } from "@/emoji/reactions/LikeButton";
import { ReactionChips } from "@/emoji/reactions/ReactionChips";
import { hasReacted, HEART, heartOf, LIKE, withToggled } from "@/emoji/reactions/reactions";
import { ReactionSheet } from "@/emoji/reactions/ReactionSheet";
import { useDoubleTapHeart } from "@/emoji/reactions/useDoubleTapHeart";
import type { ReactionSummary } from "@/emoji/records";
import { Pressable } from "@/platform/Pressable";
import { ApiContext } from "@/session/api/ApiContext";
import { createApi } from "@/session/api/createApi";
import { queryClient } from "@/session/cache/queryClient";
import { Button } from "@/ui/controls/Button";
import { Emoji } from "@/ui/Emoji";
import { FloatingHost } from "@/ui/floating/FloatingHost";
import { SmilePlusIcon } from "@/ui/icons/SmilePlusIcon";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { ToastProvider, useToast } from "@/ui/toast";
import { Routes } from "../Routes";

export const title = "Emoji";
export const fillsScreen = true;

const picture = inlinePictures();
/**
 * Created once per module and used in two ways: through ApiContext by the components, and directly
 * when the reaction sheet loads its people. Both therefore talk to the same demo.
 */
const api = createApi(createDemo({ storeShots: false, picture }).transport);
const tomato = picture("emoji-tomat", 128, 128);
const GROUP = { id: 71, name: "Fælleshaven" };

/** Emojis as they are drawn, picked, and given as reactions. */
export function Page() {
  return (
    <QueryClientProvider client={queryClient}>
      <ApiContext value={api}>
        <ToastProvider>
          <Routes screens={{ index: Samples }} />
        </ToastProvider>
      </ApiContext>
    </QueryClientProvider>
  );
}

function Samples() {
  return (
    <FloatingHost>
      <View style={{ padding: 16, gap: 24 }}>
        <Glyphs />
        <Reactions />
        <Picker />
      </View>
    </FloatingHost>
  );
}

/**
 * The heart is repeated at three sizes to compare its drawing. The escaped string is a single
 * emoji, a broken chain, made of chains and a collision held together by a zero-width joiner.
 * "tomat" is a custom emoji, shown with its picture and then without an address to see what is
 * drawn instead.
 */
function Glyphs() {
  return (
    <View style={{ flexDirection: "row", alignItems: "center", gap: 12 }}>
      {[16, 26, 40].map((size) => (
        <Emoji key={size} emoji={HEART} size={size} />
      ))}
      <Emoji emoji={"\u26D3\uFE0F\u200D\u{1F4A5}"} size={40} />
      <Emoji emoji="tomat" url={tomato} size={40} />
      <Emoji emoji="tomat" size={26} />
    </View>
  );
}

/**
 * The reader's own reaction is recorded twice, as the flag on its count and as the outer mine;
 * both must name the same emoji, here the heart. The custom emoji is the one count that carries a
 * picture address.
 */
const START: ReactionSummary = {
  counts: [
    { emoji: LIKE, count: 12, url: null, mine: false },
    { emoji: HEART, count: 1, url: null, mine: true },
    { emoji: "tomat", count: 3, url: tomato, mine: false },
    { emoji: "🎉", count: 1, url: null, mine: false },
  ],
  mine: HEART,
};

function Reactions() {
  const theme = useTheme();
  const toast = useToast();
  const [summary, setSummary] = useState(START);
  const [who, setWho] = useState<string | null>(null);
  // Passes the opposite of the present state: when hasReacted says true, withToggled is asked for
  // false. It works on the summary of the current render and replaces it whole.
  const toggle = (emoji: string, url: string | null) =>
    setSummary(withToggled(summary, emoji, url, !hasReacted(summary.counts, emoji)));
  // The hook's three parts belong together: box goes on the view around the target, press wraps
  // the action of a single tap, and heart is rendered inside that view, after the Pressable. The
  // double tap calls toggle with no picture address, as the heart is an ordinary emoji.
  const { box, press, heart } = useDoubleTapHeart(true, heartOf(summary), () => toggle(HEART, null));
  // Shared by the two like buttons, so they differ in behaviour alone: the second is disabled and
  // answers through onBlocked.
  const content = (
    <View style={{ flexDirection: "row", alignItems: "center", gap: 6, height: 44 }}>
      <SmilePlusIcon size={20} color={theme.muted} />
      <Text style={{ color: theme.muted }}>Reagér</Text>
    </View>
  );
  return (
    <View style={{ gap: 12 }}>
      <View ref={box}>
        <Pressable
          onPress={press(() => toast("Åbnet"))}
          accessibilityRole="button"
          style={{ padding: 24, borderRadius: 12, backgroundColor: theme.fill }}
        >
          <Text style={{ color: theme.text }}>Ét tryk åbner, to giver et hjerte.</Text>
        </Pressable>
        {heart}
      </View>
      <ReactionChips counts={summary.counts} onToggle={toggle} onWho={setWho} />
      <View style={{ flexDirection: "row", gap: 24 }}>
        <LikeButton summary={summary} group={GROUP} onPick={toggle}>
          {content}
        </LikeButton>
        <LikeButton
          summary={summary}
          group={GROUP}
          onPick={toggle}
          disabled
          onBlocked={() => toast("Du kan ikke reagere")}
        >
          {content}
        </LikeButton>
      </View>
      <ReactionSheet
        subject={
          who === null
            ? null
            : {
                key: ["post", "reactors", 3000],
                // The id here and in the query key must stay the same, or people would be cached
                // under another post. They come from the demo post, while the counts come from the
                // local summary, so the two needn't agree.
                load: () => api.postReactors(3000),
                reactions: summary.counts,
              }
        }
        startOn={who}
        onClose={() => setWho(null)}
        onRemoveMine={(emoji) => toggle(emoji, null)}
        onOpenProfile={(id) => toast(`Profil ${id}`)}
      />
    </View>
  );
}

/**
 * Picking closes the sheet and names the emoji in a toast; the reactions above are not changed.
 */
function Picker() {
  const toast = useToast();
  const [open, setOpen] = useState(false);
  return (
    <>
      <Button label="Vælg emoji" variant="secondary" onPress={() => setOpen(true)} />
      <EmojiPickerSheet
        open={open}
        groups={[GROUP]}
        onClose={() => setOpen(false)}
        onPick={({ emoji }) => {
          setOpen(false);
          toast(emoji);
        }}
      />
    </>
  );
}
