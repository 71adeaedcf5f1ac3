import { phoneSetting, type PhoneSettingName } from "@/platform/spoken/accessibility";
import { createStore, useStore, type Store } from "./store";

const followed = new Map<PhoneSettingName, Store<boolean>>();

/** Asks the phone when the first component needs the setting, and listens from then on. */
function follow(name: PhoneSettingName): Store<boolean> {
  const known = followed.get(name);
  if (known) return known;
  const store = createStore(false);
  followed.set(name, store);
  const setting = phoneSetting(name);
  setting.onChange(store.set);
  setting.read().then(store.set, () => {});
  return store;
}

/** One of the phone's accessibility settings as it is now; false until the phone has answered. */
export function usePhoneSetting(name: PhoneSettingName): boolean {
  return useStore(follow(name));
}
