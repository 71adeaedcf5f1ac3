export { FeedScreen as default } from "@/posts/feed/FeedScreen";
