export { NewsSettingsScreen as default } from "@/posts/news/NewsSettingsScreen";
