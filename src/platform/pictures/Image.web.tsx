import type { ComponentProps } from "react";
import { LastingImage } from "./LastingImage";

/**
 * In a browser, the library's own picture leaves out its `alt`. One without words is only to be looked at: readers would
 * else spell out its address. And it fades in once the browser tells of it, which may never be for a picture that came
 * while its screen was covered: without a fade, it is there.
 */
export function Image({ alt = "", ...props }: ComponentProps<typeof LastingImage>) {
  return <LastingImage accessibilityLabel={alt} {...props} transition={null} />;
}
