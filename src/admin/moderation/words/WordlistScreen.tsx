/*
 * Lists a group's banned words page by page, with the field for new ones on top. Additions and
 * removals both end in invalidating the list's key, so the server's answer decides what is shown.
 * Removed ids are also kept in local state and filtered out of whatever the cache holds.
 */
import { useState } from "react";
import type { BannedWord } from "@/admin/records";
import { useApi } from "@/session/api/ApiContext";
import { queryClient } from "@/session/cache/queryClient";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { useLatest } from "@/ui/useLatest";
import { adminKey } from "../../frame/adminKey";
import { AdminList } from "../../frame/AdminList";
import { mayModerate, useAdminGroup } from "../../frame/useAdminGroup";
import { usePaged } from "../../frame/usePaged";
import { Waiting } from "../../frame/Waiting";
import { AddWord } from "./AddWord";
import { wordMessages } from "./wordMessages";
import { WordRow } from "./WordRow";

/** The words for which the server flags a group's posts. */
export function WordlistScreen({ slug }: { slug: string }) {
  const t = useT(wordMessages);
  const api = useApi();
  const showToast = useToast();
  // Keys and requests below use `ref`, not the `slug` that was passed in, so that reading and
  // invalidating meet at the same key.
  const { group, ref, wait } = useAdminGroup(slug, mayModerate, t.wordlist);
  const key = adminKey(ref, "words");
  // Nothing is asked for until the group is known.
  const words = usePaged<BannedWord>(key, (cursor) => api.bannedWords(ref, { cursor }), group !== undefined);
  const readAgain = () => queryClient.invalidateQueries({ queryKey: key });

  // They stay hidden: an answer that was asked for before a removal may still have the word.
  const [removed, setRemoved] = useState<readonly number[]>([]);
  const remove = useLatest((id: number) => {
    // The updater form keeps removals that overlap from losing each other: with [4] hidden,
    // removing 9 gives [4, 9].
    setRemoved((ids) => [...ids, id]);
    api.removeBannedWord(ref, id).then(readAgain, () => {
      // Only the failed id comes back into view; if 9 fails, [4, 9] becomes [4].
      setRemoved((ids) => ids.filter((other) => other !== id));
      showToast(t.removeWordFailed);
    });
  });

  // This return has to stay below the hooks, which must run in the same order on every render.
  if (!group) return <Waiting title={t.wordlist} {...wait} />;
  return (
    <AdminList
      list={{ ...words, rows: words.rows?.filter(({ id }) => !removed.includes(id)) }}
      keyOf={({ id }) => String(id)}
      renderRow={(word) => <WordRow word={word} onRemove={remove} />}
      failedText={t.wordlistLoadFailed}
      empty={t.wordlistEmpty}
      header={<AddWord slug={ref} onAdded={readAgain} />}
    />
  );
}
