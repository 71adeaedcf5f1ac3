import { useLocalSearchParams } from "expo-router";
import { PostComposer } from "@/compose/post/PostComposer";

export default function Skriv() {
  const { slug = "", postId } = useLocalSearchParams<{ slug?: string; postId?: string }>();
  return <PostComposer slug={slug} postId={postId === undefined ? undefined : Number(postId)} />;
}
