/*
 * Hosts the post composer, with the group and post taken from the query.
 */
import { useLocalSearchParams } from "expo-router";
import { useEffect } from "react";
import { PostComposer } from "@/posts/writing/PostComposer";
import { composerClosed } from "@/posts/openComposer";

export default function Skriv() {
  const { slug = "", postId } = useLocalSearchParams<{ slug?: string; postId?: string }>();
  // The effect does nothing but return `composerClosed`, which React then runs as the cleanup when
  // this screen unmounts.
  useEffect(() => composerClosed, []);
  return <PostComposer slug={slug} postId={postId === undefined ? undefined : Number(postId)} />;
}
