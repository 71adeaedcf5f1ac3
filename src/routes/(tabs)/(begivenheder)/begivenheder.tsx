export { EventsScreen as default } from "@/events/list/EventsScreen";
