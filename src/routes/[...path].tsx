export { WebFallback as default } from "@/start/WebFallback";
