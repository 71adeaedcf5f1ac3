export { ServerPage as default } from "@/start/ServerPage";
