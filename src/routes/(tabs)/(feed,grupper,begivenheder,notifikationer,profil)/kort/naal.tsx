export { PinPickerScreen as default } from "@/shell/PinPickerScreen";
