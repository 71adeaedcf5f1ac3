/*
 * Opens the location picker and saves the token it hands back as the user's base location. A
 * successful save invalidates the cached queries under "groups"; a failed one shows a toast.
 */
import { profileMessages } from "@/profile/profileMessages";
import { useLocationPicker } from "@/profile/location/useLocationPicker";
import { useUpdateMe } from "@/account/useUpdateMe";
import { queryClient } from "@/session/cache/queryClient";
import { useSelfId } from "@/session/useSelfId";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";

/** Has the user choose the area from which distances count, and saves it as their own. */
export function useChooseArea(): () => void {
  const pickLocation = useLocationPicker();
  const updateMe = useUpdateMe(useSelfId() ?? 0);
  const showToast = useToast();
  const { saveFailed } = useT(profileMessages);

  const save = async (baseLocation: string) => {
    // Both outcomes become a boolean, so a failed save ends in the toast and not in an unhandled
    // rejection.
    const saved = await updateMe({ baseLocation }).then(
      () => true,
      () => false,
    );
    if (saved) await queryClient.invalidateQueries({ queryKey: ["groups"] });
    else showToast(saveFailed);
  };
  return () =>
    pickLocation(null, (token) => {
      if (token !== null) void save(token);
    });
}
