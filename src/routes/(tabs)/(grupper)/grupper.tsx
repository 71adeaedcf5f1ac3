export { MyGroupsScreen as default } from "@/groups/mine/MyGroupsScreen";
