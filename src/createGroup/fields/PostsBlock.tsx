/*
 * Two check rows about posts, both read from and written to the fields in the answer store. The
 * second one, about public posts, is folded away while the group itself is public.
 */
import { View } from "react-native";
import { CheckRow } from "@/ui/rows/CheckRow";
import { useStorePart } from "@/ui/store";
import { useT } from "@/ui/text/localisation";
import type { AnswerStore } from "../answers";
import { Fold } from "../parts/Fold";
import { RowBox } from "../parts/RowBox";
import { createGroupMessages } from "../texts/createGroupMessages";

export function PostsBlock({ answers }: { answers: AnswerStore }) {
  const t = useT(createGroupMessages);
  const anonymousPosts = useStorePart(answers, ({ fields }) => fields.anonymousPosts);
  const publicPosts = useStorePart(answers, ({ fields }) => fields.publicPosts);
  // This only closes the fold. publicPosts keeps its value in the store, so the row returns as it
  // was left when the user goes back to a private level. createGroupBody ignores the value for a
  // public group.
  const isPublic = useStorePart(answers, ({ fields }) => fields.privacyLevel === "public_group");
  return (
    <View>
      <RowBox>
        <CheckRow
          label={t.allowAnonymous}
          hint={t.allowAnonymousHelp}
          checked={anonymousPosts}
          onPress={() => answers.changeFields({ anonymousPosts: !anonymousPosts })}
        />
      </RowBox>
      <Fold open={!isPublic}>
        <View style={{ paddingTop: 8 }}>
          <RowBox>
            <CheckRow
              label={t.allowPublicPosts}
              hint={t.allowPublicPostsHelp}
              checked={publicPosts}
              onPress={() => answers.changeFields({ publicPosts: !publicPosts })}
            />
          </RowBox>
        </View>
      </Fold>
    </View>
  );
}
