/*
 * Runs the rich text field against a demo transport and shows the markdown it yields. Page holds
 * the starting markdown, Fields turns it into text plus mentions, the hook edits that value, and
 * toMarkdown turns it back for the readout. Typing changes state in Fields alone, while loading
 * the long text goes up to Page and starts Fields afresh.
 */
import { useState } from "react";
import { View } from "react-native";
import { ComposerLinkPreview } from "@/compose/text/ComposerLinkPreview";
import { MarkdownField } from "@/compose/text/MarkdownField";
import { MentionList } from "@/compose/text/MentionList";
import { toMarkdown } from "@/compose/text/mentions";
import type { RichFieldValue } from "@/compose/text/richField";
import { fieldOf, useRichField } from "@/compose/text/useRichField";
import { createDemo } from "@/demo/createDemo";
import { ARTICLE_URL } from "@/demo/outsideLinks";
import { inlinePictures } from "@/demo/pictures/addresses";
import { Providers } from "@/start/Providers";
import { Button } from "@/ui/controls/Button";
import { EDGE } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

export const title = "Writing";

const GROUP = 71;
/**
 * The id in @[12] must match the key "12" of the name map in Fields; the long text uses the same
 * id.
 */
const MARKDOWN = `## Sommerfest
Hej @[12], kommer du på **lørdag**? Vi mangler *stadig*:

- borde
- et [telt](https://kavro.example/telt)

1. Kaffe
2. Kage`;

/** 5,000 characters with 30 mentions: typing in it must not stutter. */
const LONG = Array.from(
  { length: 30 },
  (_, i) =>
    `## Punkt ${i + 1}\nHej @[12], kommer du på **lørdag** eller *søndag*? Vi mangler stadig [telte](https://kavro.example/telt), borde og en hel del mere til festen.\n- borde\n- stole`,
).join("\n\n");

/**
 * Created once at module level, so re-renders and remounts keep the same transport.
 */
const { transport } = createDemo({ storeShots: false, picture: inlinePictures() });

/** The field for long texts, alone and in a form, and what it suggests while one types. */
export function Page() {
  const [markdown, setMarkdown] = useState(MARKDOWN);
  // Fields reads its markdown only when it mounts, so the key forces a remount when the string
  // changes. That drops edits in both fields and the anonymous switch. Choosing the long text a
  // second time sets an equal string, so nothing is reset.
  return (
    <Providers transport={transport} userId={null}>
      <Fields key={markdown} markdown={markdown} onLong={() => setMarkdown(LONG)} />
    </Providers>
  );
}

function Fields({ markdown, onLong }: { markdown: string; onLong: () => void }) {
  const theme = useTheme();
  // Passed as a function so that the markdown is parsed at mount and not again on every keystroke.
  const [post, setPost] = useState<RichFieldValue>(() => fieldOf(markdown, new Map([["12", "Ida Berg"]])));
  const [answer, setAnswer] = useState<RichFieldValue>({ text: "", mentions: [] });
  const [isAnonymous, setIsAnonymous] = useState(false);
  // The hook hands back separate elements, which lets the page place them, and callbacks through
  // which buttons outside the field can act on it. While anonymous is on, noAll is set although
  // allowAll stays true.
  const { input, suggestions, tools, insert, startMention } = useRichField({
    value: post,
    onChange: setPost,
    label: "Opslag",
    placeholder: "Hvad vil du dele?",
    groupId: GROUP,
    allowAll: true,
    noAll: isAnonymous,
    size: 17,
    lineHeight: 24,
    minHeight: 120,
  });
  // The list below has a fixed query and empty handlers, so neither typing nor choosing changes
  // it.
  return (
    <View style={{ padding: EDGE, gap: 20, backgroundColor: theme.bg }}>
      <View>
        {input}
        {suggestions}
        {tools}
      </View>
      <View style={{ flexDirection: "row", flexWrap: "wrap", gap: 8 }}>
        <Button size="small" variant="secondary" label="🌻" onPress={() => insert("🌻")} />
        <Button size="small" variant="secondary" label="@" onPress={startMention} />
        <Button
          size="small"
          variant={isAnonymous ? "primary" : "secondary"}
          label="Anonym"
          onPress={() => setIsAnonymous(!isAnonymous)}
        />
        <Button size="small" variant="secondary" label="Lang tekst" onPress={onLong} />
      </View>
      <Text testID="markdown" style={{ color: theme.muted, fontSize: 12 }}>
        {toMarkdown(post.text, post.mentions)}
      </Text>
      <MarkdownField
        value={answer}
        onChange={setAnswer}
        label="Beskrivelse"
        heading="Beskrivelse"
        placeholder="Hvad skal der ske?"
      />
      <MentionList groupId={GROUP} query="al" allowAll onChoose={() => {}} onClose={() => {}} />
      <ComposerLinkPreview url={ARTICLE_URL} onDismiss={() => {}} />
    </View>
  );
}
