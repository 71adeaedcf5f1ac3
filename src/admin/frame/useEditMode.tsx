import { useNavigation } from "expo-router";
import { useLayoutEffect, useState } from "react";
import { EditToggle } from "./EditToggle";

/** Whether the user is putting a list in order. The button for that is in the header while there is `anyOrder` to give. */
export function useEditMode(anyOrder: boolean): boolean {
  const [toggled, setToggled] = useState(false);
  const editing = toggled && anyOrder;
  const navigation = useNavigation();
  useLayoutEffect(() => {
    const button = () => <EditToggle editing={editing} onToggle={() => setToggled(!editing)} />;
    navigation.setOptions({ headerRight: anyOrder ? button : undefined });
  }, [navigation, anyOrder, editing]);
  return editing;
}
