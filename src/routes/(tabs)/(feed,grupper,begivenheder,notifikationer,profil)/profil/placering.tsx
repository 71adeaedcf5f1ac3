export { LocationScreen as default } from "@/account/location/LocationScreen";
