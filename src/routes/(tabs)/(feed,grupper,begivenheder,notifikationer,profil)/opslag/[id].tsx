export { PostRoute as default } from "@/posts/screen/PostRoute";
