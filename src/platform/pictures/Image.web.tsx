import type { ComponentProps } from "react";
import { LastingImage } from "./LastingImage";

/**
 * In a browser, the library's own picture leaves out its `alt`. One without words is only to be looked at: readers would
 * else spell out its address.
 */
export function Image({ alt = "", ...props }: ComponentProps<typeof LastingImage>) {
  return <LastingImage accessibilityLabel={alt} {...props} />;
}
