import type { ComponentType } from "react";
import * as colours from "./pages/colours";
import * as composer from "./pages/composer";
import * as controls from "./pages/controls";
import * as groups from "./pages/groups";
import * as emoji from "./pages/emoji";
import * as eventForm from "./pages/eventForm";
import * as events from "./pages/events";
import * as layers from "./pages/layers";
import * as media from "./pages/media";
import * as messages from "./pages/messages";
import * as polls from "./pages/polls";
import * as posts from "./pages/posts";
import * as richText from "./pages/richText";
import * as screens from "./pages/screens";
import * as settings from "./pages/settings";
import * as texts from "./pages/texts";
import * as typography from "./pages/typography";
import * as writing from "./pages/writing";

export interface DevPage {
  title: string;
  Page: ComponentType;
  /** The page scrolls by itself, as a screen does. */
  fillsScreen?: boolean;
}

/** A page is a file in `pages/` that exports `title` and `Page`; its name here is its name in addresses. */
export const pages = {
  colours,
  typography,
  texts,
  composer,
  controls,
  emoji,
  events,
  eventForm,
  groups,
  layers,
  media,
  messages,
  polls,
  posts,
  richText,
  screens,
  settings,
  writing,
} satisfies Record<string, DevPage>;
