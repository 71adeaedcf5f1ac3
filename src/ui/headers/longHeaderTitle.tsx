import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { HEADER_TITLE } from "@/ui/typography";

/** For the stack's own header, as its `headerTitle`: a title that is a whole question takes two lines. */
export const longHeaderTitle = ({ children }: { children: string }) => <LongTitle title={children} />;

function LongTitle({ title }: { title: string }) {
  const theme = useTheme();
  return (
    <Text
      accessibilityRole="header"
      numberOfLines={2}
      maxFontSizeMultiplier={1.2}
      adjustsFontSizeToFit
      style={[HEADER_TITLE, { fontSize: 15, lineHeight: 19, textAlign: "center", color: theme.text }]}
    >
      {title}
    </Text>
  );
}
