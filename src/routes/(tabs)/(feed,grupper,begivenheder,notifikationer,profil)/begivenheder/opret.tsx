export { CreateEventScreen as default } from "@/events/form/CreateEventScreen";
