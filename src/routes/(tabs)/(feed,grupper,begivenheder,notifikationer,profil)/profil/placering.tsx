export { LocationScreen as default } from "@/profile/location/LocationScreen";
