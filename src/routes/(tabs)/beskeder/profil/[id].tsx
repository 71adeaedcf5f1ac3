export { ProfileRoute as default } from "@/profile/page/ProfileRoute";
