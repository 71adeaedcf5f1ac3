export { GroupPickerScreen as default } from "@/notifications/preferences/GroupPickerScreen";
