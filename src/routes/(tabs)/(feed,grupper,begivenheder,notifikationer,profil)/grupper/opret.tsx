export { CreateGroupScreen as default } from "@/createGroup/CreateGroupScreen";
