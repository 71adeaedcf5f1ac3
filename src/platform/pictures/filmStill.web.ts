/*
 * Seeks to half a second in a film, draws that frame on a canvas and returns it as a JPEG data
 * URL, or null when a step throws.
 */
import type { FilmStill } from "./filmStill";

const SIDE = 480;

export async function filmStill(uri: string): Promise<FilmStill | null> {
  const video = document.createElement("video");
  video.muted = true;
  video.preload = "auto";
  try {
    await new Promise((resolve, reject) => {
      video.addEventListener("seeked", resolve);
      video.addEventListener("error", reject);
      video.addEventListener("loadedmetadata", () => {
        video.currentTime = 0.5;
      });
      video.src = uri;
    });
    // Never enlarges: 1920 by 1080 gives 0.25, so 480 by 270, while 320 by 240 stays.
    const scale = Math.min(1, SIDE / Math.max(video.videoWidth, video.videoHeight));
    const canvas = document.createElement("canvas");
    canvas.width = video.videoWidth * scale;
    canvas.height = video.videoHeight * scale;
    canvas.getContext("2d")?.drawImage(video, 0, 0, canvas.width, canvas.height);
    return canvas.toDataURL("image/jpeg");
  } catch {
    return null;
  } finally {
    video.removeAttribute("src");
    video.load();
  }
}
