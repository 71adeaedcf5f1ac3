import { useNavigation, useRoute } from "expo-router";
import { useState } from "react";

/** To the screen from which this one was opened. */
export interface WayBack {
  /** That screen's route. */
  from: string;
  go: () => void;
}

/** Undefined when the screen is the first in its tab. */
export function useWayBack(): WayBack | undefined {
  const navigation = useNavigation();
  const { key } = useRoute();
  const [from] = useState(() => {
    const routes = navigation.getState()?.routes ?? [];
    return routes[routes.findIndex((route) => route.key === key) - 1]?.name;
  });
  return from === undefined ? undefined : { from, go: () => navigation.goBack() };
}
