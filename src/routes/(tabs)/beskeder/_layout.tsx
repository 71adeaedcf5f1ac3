import { BeskederLayout } from "@/messages/BeskederLayout";

// A conversation opened from a link has the inbox beneath it.
export const unstable_settings = { anchor: "index" };

export default BeskederLayout;
