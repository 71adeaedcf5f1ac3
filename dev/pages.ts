import type { ComponentType } from "react";
import * as colours from "./pages/colours";
import * as controls from "./pages/controls";
import * as layers from "./pages/layers";
import * as screens from "./pages/screens";
import * as settings from "./pages/settings";
import * as texts from "./pages/texts";
import * as typography from "./pages/typography";

export interface DevPage {
  title: string;
  Page: ComponentType;
  /** The page scrolls by itself, as a screen does. */
  fillsScreen?: boolean;
}

/** A page is a file in `pages/` that exports `title` and `Page`; its name here is its name in addresses. */
export const pages = { colours, typography, texts, controls, layers, screens, settings } satisfies Record<
  string,
  DevPage
>;
