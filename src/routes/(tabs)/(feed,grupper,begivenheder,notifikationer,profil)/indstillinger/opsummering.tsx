export { DigestScreen as default } from "@/notifications/preferences/DigestScreen";
