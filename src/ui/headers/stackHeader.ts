import { headerEdges } from "@/platform/headerEdges";
import { HEADER_TITLE } from "@/ui/typography";
import { headerBack } from "./HeaderBack";

/** The `screenOptions` that all stacks share. */
export const STACK_HEADER = {
  ...headerEdges,
  // Otherwise a route's own name shows until its screen has a title.
  title: "",
  headerTitleAlign: "center",
  headerTitleStyle: HEADER_TITLE,
  headerShadowVisible: false,
  headerLeft: headerBack,
} as const;
