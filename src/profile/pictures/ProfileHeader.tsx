import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { LinearGradient } from "expo-linear-gradient";
import { PROFILE_COVER_ASPECT } from "@/compose/crop/aspects";
import type { PictureSizes } from "@/session/records";
import { AvatarImage } from "@/ui/Avatar";
import { BRAND_GRADIENT } from "@/ui/controls/brandGradient";
import { GUTTER } from "@/ui/layout";
import { mediaUrl } from "@/ui/mediaUrl";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useFailedUrl } from "@/ui/useFailedUrl";
import type { Profile } from "../records";
import { pictureMessages } from "./pictureMessages";

export const FACE = 120;
const RING = 4;

interface Props {
  /** The cover is missing as long as only a part of the profile is known. */
  person: Pick<Profile, "name" | "avatar"> & { coverUrl?: string | null };
}

/** The two pictures of somebody else. */
export function ProfileHeader({ person: { name, avatar, coverUrl } }: Props) {
  const t = useT(pictureMessages);
  return (
    <HeaderFrame cover={<Cover picture={coverUrl} />}>
      <View accessible accessibilityRole="image" aria-label={t.avatarOf(name ?? "")} style={styles.face}>
        <Face avatar={avatar} />
      </View>
    </HeaderFrame>
  );
}

interface FrameProps {
  cover: ReactNode;
  /** Stands below the cover, after the face. */
  end?: ReactNode;
  /** The face. */
  children: ReactNode;
}

/** The cover, with the face half upon it. */
export function HeaderFrame({ cover, end, children }: FrameProps) {
  return (
    <View>
      {cover}
      <View style={styles.below}>
        {children}
        {end}
      </View>
    </View>
  );
}

/** A wide picture; the brand's colours where there is none, and a plain ground as long as that isn't known. */
export function Cover({ picture, children }: { picture: string | null | undefined; children?: ReactNode }) {
  const theme = useTheme();
  const [shown, markFailed] = useFailedUrl();
  const address = shown(mediaUrl(picture));
  return (
    <View style={[styles.cover, { backgroundColor: theme.fill }]}>
      <View aria-hidden style={StyleSheet.absoluteFill}>
        {picture !== undefined && address === null && (
          <LinearGradient
            colors={BRAND_GRADIENT}
            start={TOP_LEFT}
            end={BOTTOM_RIGHT}
            style={styles.gradient}
          />
        )}
        {address !== null && (
          <Image
            source={address}
            contentFit="cover"
            cachePolicy="memory-disk"
            onError={() => markFailed(address)}
            style={StyleSheet.absoluteFill}
          />
        )}
      </View>
      {children}
    </View>
  );
}

/** The face in its ring. `local` is a picture of this phone that takes the stored one's place. */
export function Face({ avatar, local }: { avatar: PictureSizes; local?: string }) {
  const { card } = useTheme();
  return (
    <View style={[styles.ring, { backgroundColor: card }]}>
      <AvatarImage url={local ?? avatar.large} smaller={avatar.small} size={FACE - 2 * RING} />
    </View>
  );
}

const TOP_LEFT = { x: 0, y: 0 };
const BOTTOM_RIGHT = { x: 1, y: 1 };

const styles = StyleSheet.create({
  cover: { width: "100%", aspectRatio: PROFILE_COVER_ASPECT, overflow: "hidden" },
  gradient: { ...StyleSheet.absoluteFill, opacity: 0.8 },
  below: {
    flexDirection: "row",
    justifyContent: "space-between",
    paddingHorizontal: GUTTER + 6,
  },
  face: { marginTop: -FACE / 2 },
  ring: { padding: RING, borderRadius: FACE / 2 },
});
