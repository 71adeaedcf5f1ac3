export { InviteLinksScreen as default } from "@/profile/invite/InviteLinksScreen";
