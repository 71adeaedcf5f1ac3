export { QuietHoursScreen as default } from "@/notifications/preferences/QuietHoursScreen";
