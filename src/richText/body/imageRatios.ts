import { onWipe } from "@/session/cache/wipe";

const KEPT = 500;

/** The width of pictures that have been shown, divided by their height. The newest stands last. */
const ratios = new Map<string, number>();

onWipe(forgetImageRatios);

/** The shape that a picture had when it last loaded, so that a row which is drawn again doesn't jump. */
export function imageRatio(address: string): number | undefined {
  return ratios.get(address);
}

export function rememberImageRatio(address: string, ratio: number): void {
  ratios.delete(address);
  ratios.set(address, ratio);
  const [oldest] = ratios.keys();
  if (ratios.size > KEPT && oldest !== undefined) ratios.delete(oldest);
}

export function forgetImageRatios(): void {
  ratios.clear();
}
