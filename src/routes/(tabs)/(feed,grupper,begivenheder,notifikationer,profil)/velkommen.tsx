export { WelcomeScreen as default } from "@/groups/welcome/WelcomeScreen";
