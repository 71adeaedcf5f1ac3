import { useState } from "react";
import { useUpdateGroup } from "@/groups/record/useUpdateGroup";
import type { Group } from "@/groups/records";
import { pinProblem } from "@/session/api/pinProblem";
import type { MapPoint } from "@/session/records";
import type { GroupPlace } from "@/shell/placePicker/pinPicks";
import { placePatch } from "@/shell/placePicker/placePatch";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useToast } from "@/ui/toast";

/** Where a group is, as its settings show and change it. */
export function useGroupPlace(group: Group) {
  const update = useUpdateGroup(group.slug);
  const showToast = useToast();
  const { changeNotSaved } = useT(settingsMessages);
  /** The server keeps no address: that of the last pick is shown for as long as the group is there. */
  const [picked, setPicked] = useState<GroupPlace | null>(null);
  /** What the server says of a pin that it refuses. */
  const [problem, setProblem] = useState<string | null>(null);

  const { baseLocation, point } = group;
  const address = picked && isNear(picked.point, point) ? picked.address : null;
  return {
    place: { baseLocation, point, address },
    problem,
    save: (place: GroupPlace) => {
      setProblem(null);
      setPicked(place);
      // The map stays open above this page, and tells of one pick after another.
      update((now) => placePatch(place, now)).catch((error: unknown) => {
        const refusal = pinProblem(error);
        if (refusal === null) showToast(changeNotSaved);
        else setProblem(refusal);
      });
    },
  };
}

/** In degrees: the server may round. */
const NEAR = 0.000001;

function isNear(a: MapPoint | null, b: MapPoint | null): boolean {
  return a !== null && b !== null && Math.abs(a.lat - b.lat) <= NEAR && Math.abs(a.lng - b.lng) <= NEAR;
}
