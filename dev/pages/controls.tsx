/*
 * Lays out the shared controls in groups, so that their variants and states can be compared side
 * by side. Page owns a press counter and hands one handler to both groups of buttons; the heading
 * on top shows the result. Fields and switches keep their values in local state and can be tried
 * out. Icons are drawn from lists of names or components, and avatars from small pictures built in
 * the code. Group and Heading give the sections their common layout.
 */
import { Fragment, useState, type ReactNode } from "react";
import { View } from "react-native";
import { encoded } from "@/session/api/seg";
import { Avatar, AvatarImage, GroupAvatar } from "@/ui/Avatar";
import { Button } from "@/ui/controls/Button";
import { Chip, type ChipTone } from "@/ui/controls/Chip";
import { fieldStyle } from "@/ui/controls/fieldStyle";
import { GradientButton } from "@/ui/controls/GradientButton";
import { IconButton } from "@/ui/controls/IconButton";
import { PasswordInput } from "@/ui/controls/PasswordInput";
import { SearchField } from "@/ui/controls/SearchField";
import { Switch } from "@/ui/controls/Switch";
import { TextField } from "@/ui/controls/TextField";
import { CommentIcon } from "@/ui/icons/CommentIcon";
import { EyeIcon } from "@/ui/icons/EyeIcon";
import { Feather, type FeatherName } from "@/ui/icons/Feather";
import { FeedbackIcon } from "@/ui/icons/FeedbackIcon";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { LockOpenIcon } from "@/ui/icons/LockOpenIcon";
import { MessagesIcon } from "@/ui/icons/MessagesIcon";
import { PathIcon } from "@/ui/icons/PathIcon";
import { ReplyIcon } from "@/ui/icons/ReplyIcon";
import { SearchIcon } from "@/ui/icons/SearchIcon";
import { SendIcon } from "@/ui/icons/SendIcon";
import { ShareIcon } from "@/ui/icons/ShareIcon";
import { SmilePlusIcon } from "@/ui/icons/SmilePlusIcon";
import { SortIcon } from "@/ui/icons/SortIcon";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

export const title = "Controls";

/**
 * The const assertion keeps the literal types, so that a variant taken from the list still fits
 * the button's prop; a plain array would widen to string.
 */
const VARIANTS = ["primary", "secondary", "outline", "destructive"] as const;
/**
 * Typed as ChipTone, so a tone that no longer exists fails the type check here. Page gives "warn"
 * an icon as well, which shows a chip with and without one.
 */
const TONES: ChipTone[] = ["plain", "primary", "warn", "green", "danger"];
const IONICONS: IoniconName[] = [
  "chevron-back",
  "chevron-forward",
  "chevron-up",
  "chevron-down",
  "chevron-expand",
  "arrow-up",
  "arrow-down-outline",
  "menu",
  "link-outline",
  "close",
  "pencil",
  "pencil-outline",
  "trash-outline",
  "checkmark",
  "add",
  "person-remove-outline",
  "stats-chart-outline",
  "at-outline",
  "attach-outline",
  "text-outline",
  "document-text-outline",
  "caret-back-outline",
  "caret-forward-outline",
];
const FEATHER: FeatherName[] = ["calendar", "bell", "bell-off", "settings", "edit", "user-check", "lock"];
/**
 * Icons that are components of their own, not names in an icon font. The property names serve as
 * React keys when the list is drawn, and every component here must accept size and color.
 */
const DRAWN = {
  SmilePlusIcon,
  CommentIcon,
  ShareIcon,
  ReplyIcon,
  MessagesIcon,
  FeedbackIcon,
  SortIcon,
  SearchIcon,
  EyeIcon,
  SendIcon,
  LockOpenIcon,
};

/** Every control in each of its states. */
export function Page() {
  // The count tells whether a press got through: after pressing a busy, waiting or disabled
  // button, look at whether the number in the top heading has changed.
  const [presses, setPresses] = useState(0);
  const press = () => setPresses(presses + 1);
  return (
    <View style={{ padding: 12, gap: 18 }}>
      <Heading text={`Pressed ${presses} times`} />
      <Buttons press={press} />
      <SpecialButtons press={press} />
      <Fields />
      <Switches />
      <Group heading="Chips">
        {TONES.map((tone) => (
          <Chip key={tone} label={tone} tone={tone} icon={tone === "warn" ? "time-outline" : undefined} />
        ))}
        <Chip label="En meget lang tekst der ikke kan være i en chip" tone="green" />
      </Group>
      <Icons />
      <Group heading="Avatars">
        <Avatar user={PERSON} size={48} />
        <Avatar user={null} size={48} />
        <GroupAvatar users={[PERSON, { ...PERSON, avatar: OTHER }, PERSON]} size={48} />
        <GroupAvatar users={[PERSON]} size={48} />
        <AvatarImage url={`${OTHER.small}#/media/group-avatars/`} size={48} />
        <AvatarImage url="data:image/png;base64,broken" size={48} />
      </Group>
    </View>
  );
}

/**
 * Draws each variant idle, busy and disabled, which makes 12 buttons for the 4 variants. Five more
 * cover what the loop leaves out: waiting with a hint, busy and disabled together, the small size,
 * an icon at the end, and a label too long for one line. A new variant needs adding to VARIANTS
 * alone.
 */
function Buttons({ press }: { press: () => void }) {
  const theme = useTheme();
  return (
    <Group heading="Buttons">
      {VARIANTS.map((variant) => (
        <Fragment key={variant}>
          <Button label="Gem" variant={variant} icon="checkmark" onPress={press} />
          <Button label="Travl" variant={variant} busy icon="checkmark" onPress={press} />
          <Button label="Slukket" variant={variant} disabled onPress={press} />
        </Fragment>
      ))}
      <Button label="Venter" waiting accessibilityHint="Skriv et navn først" onPress={press} />
      <Button label="Travl og slukket" busy disabled onPress={press} />
      <Button label="Lille" size="small" icon="add" onPress={press} />
      <Button
        label="Åbn"
        size="small"
        variant="secondary"
        iconEnd={<Ionicons name="chevron-down" size={15} color={theme.text} />}
        onPress={press}
      />
      <Button
        label="En knap med en meget lang tekst der fylder mere end en linje på telefonen"
        icon="people-outline"
        variant="secondary"
        onPress={press}
      />
    </Group>
  );
}

/**
 * Gradient buttons are stretched to the full width, and their icons are given white instead of a
 * theme colour. The badges of 7 and 100 show a one-digit and a three-digit count, each with a
 * spoken label that says what is counted.
 */
function SpecialButtons({ press }: { press: () => void }) {
  const theme = useTheme();
  return (
    <>
      <Group heading="Gradient buttons" stretch>
        <GradientButton label="Log ind" onPress={press} />
        <GradientButton label="Logger ind" busy onPress={press} />
        <GradientButton label="Send" icon={<SendIcon color="#fff" />} onPress={press} />
        <GradientButton label="Send" disabled icon={<SendIcon color="#fff" />} onPress={press} />
        <GradientButton
          label="Gå på ventelisten til et lokalområde der endnu ikke er åbent"
          icon={<SendIcon color="#fff" />}
          onPress={press}
        />
      </Group>
      <Group heading="Icon buttons">
        <IconButton label="Redigér" onPress={press}>
          <Ionicons name="pencil" size={18} color={theme.text} />
        </IconButton>
        <IconButton label="Ansøgninger" badge={7} badgeLabel="7 venter" onPress={press}>
          <Ionicons name="people-outline" size={18} color={theme.text} />
        </IconButton>
        <IconButton label="Beskeder" badge={100} badgeLabel="100 ulæste" onPress={press}>
          <MessagesIcon size={18} color={theme.text} />
        </IconButton>
        <IconButton label="Slet" busy onPress={press}>
          <Ionicons name="trash-outline" size={18} color={theme.danger} />
        </IconButton>
      </Group>
    </>
  );
}

/**
 * The name, password and search fields are controlled from here; the e-mail and description fields
 * are given no value and keep their own text. The two searches start filled and blank, so both
 * looks are visible at once.
 */
function Fields() {
  const theme = useTheme();
  const [text, setText] = useState("Anna");
  const [query, setQuery] = useState("gruppe");
  const [empty, setEmpty] = useState("");
  // Starts filled so that there is something to reveal. PasswordInput is handed the field style
  // explicitly, unlike the TextFields above it.
  const [password, setPassword] = useState("hemmeligt");
  return (
    <>
      <Group heading="Fields" stretch>
        <TextField aria-label="Navn" value={text} onChangeText={setText} />
        <TextField aria-label="E-mail" placeholder="E-mail" invalid />
        <TextField aria-label="Om dig" placeholder="Skriv om dig selv" multiline />
        <PasswordInput
          aria-label="Adgangskode"
          value={password}
          onChangeText={setPassword}
          style={[fieldStyle(theme), { color: theme.text, marginVertical: 4, fontSize: 16 }]}
        />
      </Group>
      <View>
        <SearchField value={query} onChangeText={setQuery} placeholder="Søg efter undergruppe…" />
        <SearchField value={empty} onChangeText={setEmpty} placeholder="Søg efter medlemmer..." />
      </View>
    </>
  );
}

/**
 * The first two switches share one value and mirror each other: turning the second on calls
 * setOn(false), which turns the first off. The other three have fixed values and are disabled, the
 * last without the dimming.
 */
function Switches() {
  const [on, setOn] = useState(true);
  return (
    <Group heading="Switches">
      <Switch value={on} onValueChange={setOn} accessibilityLabel="Notifikationer" />
      <Switch value={!on} onValueChange={(value) => setOn(!value)} accessibilityLabel="Lydløs" />
      <Switch value onValueChange={setOn} disabled accessibilityLabel="Slukket" />
      <Switch value={false} onValueChange={setOn} disabled accessibilityLabel="Slukket og fra" />
      <Switch value onValueChange={setOn} disabled dimmed={false} accessibilityLabel="Låst" />
    </Group>
  );
}

/**
 * Named icons use the text colour and the drawn ones the primary colour. EyeIcon appears again on
 * its own because its crossed-out look needs the off prop, which the loop doesn't pass. The two
 * paths given to PathIcon are a horizontal and a vertical line from 4 to 20, crossing at 12,12 to
 * form a plus.
 */
function Icons() {
  const theme = useTheme();
  return (
    <>
      <Group heading="Icons">
        {IONICONS.map((name) => (
          <Ionicons key={name} name={name} size={24} color={theme.text} />
        ))}
      </Group>
      <Group>
        {FEATHER.map((name) => (
          <Feather key={name} name={name} size={24} color={theme.text} />
        ))}
        {Object.entries(DRAWN).map(([name, Icon]) => (
          <Icon key={name} size={24} color={theme.primary} />
        ))}
        <EyeIcon off size={24} color={theme.primary} />
        <PathIcon paths={["M4 12h16", "M12 4v16"]} size={24} color={theme.primary} />
      </Group>
    </>
  );
}

/**
 * Makes a one-colour square as a data address, so avatars load without a network. The same address
 * serves all three sizes, since an SVG scales. The markup goes through encoded first, because
 * characters such as # and % have a meaning of their own in an address.
 */
function face(colour: string) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><path d="M0 0h9v9H0z" fill="${colour}"/></svg>`;
  const url = `data:image/svg+xml,${encoded(svg)}`;
  return { small: url, medium: url, large: url };
}

/**
 * These constants stand below the components that use them, which works because they are read when
 * a component renders, after the module has run. Page adds a fragment to the small address: the
 * picture data stays the same, but the string then contains the group avatar path.
 */
const OTHER = face("seagreen");
const PERSON = { id: 1, name: "Anna", isBot: false, avatar: face("tomato") };

/**
 * With stretch the children form a column and fill its width; without it they flow in a wrapping
 * row, centred on each line. Leaving out the heading gives a bare row, as the second set of icons
 * uses to continue the first.
 */
function Group({ heading, stretch, children }: { heading?: string; stretch?: boolean; children: ReactNode }) {
  return (
    <View style={{ gap: 10 }}>
      {heading && <Heading text={heading} />}
      <View
        style={
          stretch ? { gap: 10 } : { flexDirection: "row", flexWrap: "wrap", gap: 10, alignItems: "center" }
        }
      >
        {children}
      </View>
    </View>
  );
}

function Heading({ text }: { text: string }) {
  const theme = useTheme();
  return <Text style={{ fontWeight: "600", color: theme.text }}>{text}</Text>;
}
