export { FeedbackForm as default } from "@/account/feedback/FeedbackForm";
