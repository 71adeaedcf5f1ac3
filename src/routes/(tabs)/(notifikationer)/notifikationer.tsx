export { NotificationsScreen as default } from "@/notifications/list/NotificationsScreen";
