export { PasswordScreen as default } from "@/account/details/PasswordScreen";
