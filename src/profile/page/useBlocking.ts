/*
 * Asks first, then writes a block or its removal, with the cached profile changed ahead of the
 * server's answer. Both ways share `write`, which stops running fetches, patches the cache, sends,
 * and then either tells of the success or undoes the patch. The invalidation at the end has the
 * real permissions fetched again.
 */
import { conversationsChanged } from "@/messages/writes";
import { useApi } from "@/session/api/ApiContext";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { serverMessage } from "@/session/api/serverMessage";
import { isProfile, profileKey } from "@/session/cache/keys";
import { patchEverywhere } from "@/session/cache/everywhere";
import { queryClient } from "@/session/cache/queryClient";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import type { Profile } from "../records";
import { profilePageMessages } from "./profilePageMessages";

/** Lets the user block a person, and take that back. Both ask first. */
export function useBlocking({ id, name: known }: Pick<Profile, "id" | "name">) {
  const api = useApi();
  const showToast = useToast();
  const { confirm } = useConfirm();
  const t = useT(profilePageMessages);
  // An empty name becomes null too, as the messages put their fallback only in place of null.
  const name = known || null;

  const write = async (blocks: boolean) => {
    // A fetch still under way could otherwise land after the patch and overwrite it.
    await queryClient.cancelQueries({ queryKey: profileKey(id) });
    // Whether they may write to each other again is the server's to say.
    const undo = patchEverywhere(
      (value): value is Profile => "bioText" in value,
      ({ can }) => ({ can: { ...can, message: false, block: !blocks, unblock: blocks } }),
      (key) => isProfile(key) && key[1] === id,
    );
    const send = blocks ? api.block : api.unblock;
    await send(id).then(
      () => {
        showToast(blocks ? t.blocked(name) : t.unblocked);
        conversationsChanged();
      },
      (error: unknown) => {
        undo();
        // The patch is already undone by now; only the toast is skipped.
        if (error instanceof NoLongerWanted) return;
        showToast(serverMessage(error, blocks ? t.blockFailed : t.unblockFailed));
      },
    );
    // Reached after a failed write too, since the second handler takes the rejection.
    void queryClient.invalidateQueries({ queryKey: profileKey(id) });
  };
  return {
    block: () => confirm(t.blockTitle(name), t.blockBody(name), t.block, () => void write(true)),
    unblock: () => confirm(t.unblockTitle(name), t.unblockBody(name), t.unblock, () => void write(false)),
  };
}
