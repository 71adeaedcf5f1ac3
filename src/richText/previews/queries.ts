import { useQuery } from "@tanstack/react-query";
import type { LinkPreview } from "@/posts/records";
import { ApiError } from "@/session/api/ApiError";
import { useApi } from "@/session/api/ApiContext";

const HOUR_MS = 60 * 60 * 1000;

/** What the server knows of the page behind a link; null when that is nothing. */
export function useLinkPreview(url: string | null | undefined) {
  const api = useApi();
  return useQuery({
    queryKey: ["post", "linkPreview", url],
    queryFn: async (): Promise<LinkPreview | null> => {
      try {
        const answer = await api.linkPreview(url ?? "");
        return answer.data;
      } catch (error) {
        if (hasNoPreview(error)) return null;
        throw error;
      }
    },
    staleTime: HOUR_MS,
    retry: 1,
    enabled: !!url,
  });
}

function hasNoPreview(error: unknown): boolean {
  return error instanceof ApiError && (error.status === 404 || error.status === 422);
}

/** Title and channel of a video on YouTube; null when the server doesn't know them. */
export function useYouTubeVideo(videoId: string) {
  const api = useApi();
  return useQuery({
    queryKey: ["post", "youtubeVideo", videoId],
    queryFn: async () => (await api.youtubeVideo(videoId)).data,
    staleTime: HOUR_MS,
    retry: false,
  });
}
