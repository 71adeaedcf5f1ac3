export { PinPickerScreen as default } from "@/shell/placePicker/PinPickerScreen";
