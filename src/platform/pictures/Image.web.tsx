import type { ComponentProps } from "react";
import { Image as BrowserImage } from "expo-image";

/**
 * In a browser, the library's own picture leaves out its `alt`. One without words is only to be looked at: readers would
 * else spell out its address.
 */
export function Image({ alt = "", ...props }: ComponentProps<typeof BrowserImage>) {
  return <BrowserImage accessibilityLabel={alt} {...props} />;
}
