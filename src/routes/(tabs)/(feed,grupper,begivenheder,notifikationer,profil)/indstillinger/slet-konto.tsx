export { DeleteAccountScreen as default } from "@/account/details/DeleteAccountScreen";
