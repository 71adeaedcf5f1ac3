export { EmailScreen as default } from "@/account/details/EmailScreen";
