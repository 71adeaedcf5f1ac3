import { StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { titleUsers } from "@/messages/titleUsers";
import type { Conversation } from "@/messages/records";
import type { Person, PictureSizes } from "@/session/records";
import { isGroupAvatarUrl, mediaUrl } from "./mediaUrl";
import { useTheme } from "./theme";
import { useFailedUrl } from "./useFailedUrl";

/** The pictures that have been shown in this run, less the query part of their address. */
const seen = new Set<string>();

interface AvatarImageProps {
  url: string | null | undefined;
  size: number;
  /** The same picture in a smaller size, which the phone may have already: it is shown until this one has loaded. */
  smaller?: string;
}

/** A picture of a person or a group; a plain circle while it loads and when there is none. */
export function AvatarImage({ url, size, smaller }: AvatarImageProps) {
  const theme = useTheme();
  const [shown, markFailed] = useFailedUrl();
  const address = shown(mediaUrl(url));
  const square = { width: size, height: size };
  const circle = [styles.circle, square, { borderRadius: size / 2, backgroundColor: theme.surface2 }];
  if (address === null) return <View style={circle} />;

  const picture = withoutQuery(address);
  return (
    // The person's name stands beside it.
    <View aria-hidden style={isGroupAvatarUrl(address) ? square : circle}>
      <Image
        source={address}
        placeholder={mediaUrl(smaller)}
        placeholderContentFit="cover"
        // A row that a list uses again for somebody else doesn't keep the last face until the new one is there. A picture
        // with a smaller one stands by itself: there, a change is seen only once it has loaded.
        recyclingKey={smaller === undefined ? picture : undefined}
        style={square}
        contentFit="cover"
        cachePolicy="memory-disk"
        transition={seen.has(picture) ? 0 : 200}
        onLoad={() => seen.add(picture)}
        onError={() => markFailed(address)}
      />
    </View>
  );
}

function withoutQuery(address: string): string {
  return address.split("?", 1)[0] ?? address;
}

export function Avatar({ user, size }: { user: Person | null | undefined; size: number }) {
  return <AvatarImage url={pictureFor(user?.avatar, size)} size={size} />;
}

function pictureFor(avatar: PictureSizes | null | undefined, size: number): string | undefined {
  return size > 48 ? avatar?.medium : avatar?.small;
}

export function ConversationAvatar({ c, size }: { c: Conversation; size: number }) {
  const own = pictureFor(c.avatar, size);
  if (own) return <AvatarImage url={own} size={size} />;
  return <Avatar user={titleUsers(c).users[0]} size={size} />;
}

/** Two people in one picture, the first in front; further people are not shown. */
export function GroupAvatar({ users, size }: { users: readonly Person[]; size: number }) {
  const theme = useTheme();
  const [front, behind] = users;
  if (!behind) return <Avatar user={front} size={size} />;

  const inner = size * 0.68;
  const ring = { borderRadius: inner / 2 + 2, borderColor: theme.bg };
  return (
    <View style={{ width: size, height: size }}>
      <View style={styles.behind}>
        <Avatar user={behind} size={inner} />
      </View>
      <View style={[styles.front, ring]}>
        <Avatar user={front} size={inner} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { overflow: "hidden" },
  behind: { position: "absolute", top: 0, right: 0 },
  front: { position: "absolute", bottom: 0, left: 0, borderWidth: 2 },
});
