/*
 * Shows how groups are drawn: tiles at several sizes with and without a cover picture, badges for
 * document types, pills for pending requests, and a large cover without an image. All of it comes
 * from constants and inline pictures, so no api is needed.
 */
import { View } from "react-native";
import { AdminPill } from "@/admin/frame/AdminPill";
import { inlinePictures } from "@/demo/pictures/addresses";
import { ExtensionBadge } from "@/groups/documents/ExtensionBadge";
import { GroupCover } from "@/groups/tile/GroupCover";
import { GroupTile } from "@/groups/tile/GroupTile";
import { ROW_TILE_SIZE } from "@/groups/tile/tileRules";
import { EDGE } from "@/ui/layout";

export const title = "Groups";

/**
 * Chosen for varied starts and lengths: one word or several, a leading # or emoji, and letters
 * outside ASCII.
 */
const NAMES = [
  "Fælleshaven",
  "Grønne Naboer",
  "Løbefællesskabet Amager",
  "#1klub",
  "🌻 Solsikker",
  "Åben skole",
  "Nuuk",
  "Kor",
  "Strikkecafé",
  "Husets Bio",
  "Brætspil",
  "Østerbro Loppemarked",
];

const picture = inlinePictures();

/**
 * The null among the extensions shows a badge with no known type. The pill with 0 requests also
 * loses its arrow, while 3 and 120 keep it.
 */
export function Page() {
  return (
    <View style={{ padding: EDGE, gap: 16 }}>
      <Tiles size={48} />
      <Tiles size={ROW_TILE_SIZE} fade />
      <Tiles size={24} />
      <View style={{ flexDirection: "row", gap: 8 }}>
        {[48, ROW_TILE_SIZE, 16].map((size) => (
          <GroupTile key={size} id={1} name="Fælleshaven" cover={picture("have-1", 1200, 400)} size={size} />
        ))}
      </View>
      <View style={{ flexDirection: "row", flexWrap: "wrap", gap: 8 }}>
        {["pdf", "DOCX", "ods", "odp", "xlsx", null].map((extension) => (
          <ExtensionBadge key={extension} extension={extension} />
        ))}
      </View>
      <View style={{ flexDirection: "row", gap: 24 }}>
        {[0, 3, 120].map((requests) => (
          <AdminPill
            key={requests}
            group={{ name: "Nuuk", pendingCounts: { requests } }}
            arrow={requests > 0}
            onPress={() => {}}
          />
        ))}
      </View>
      <GroupCover
        group={{ id: 71, name: "Grønne Naboer", coverImageUrl: null }}
        letters
        style={{ aspectRatio: 3, borderRadius: 12 }}
      />
    </View>
  );
}

/**
 * The position in NAMES doubles as the id, so a group has the same id at every size; reordering
 * the names changes it.
 */
function Tiles({ size, fade }: { size: number; fade?: boolean }) {
  return (
    <View style={{ flexDirection: "row", flexWrap: "wrap", gap: 8 }}>
      {NAMES.map((name, id) => (
        <GroupTile key={id} id={id} name={name} size={size} fade={fade} />
      ))}
    </View>
  );
}
