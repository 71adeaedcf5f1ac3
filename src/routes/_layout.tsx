export { default } from "@/start/RootLayout";
