/*
 * Turns an answer about who can join into its label and help text, in the language of the messages
 * passed in; `parent` may be null, and the messages then use a general word.
 */
import type { Who } from "./whoChoices";
import type { whoMessages } from "./whoMessages";

interface WhoText {
  label: string;
  help: string;
}

export function whoText(t: typeof whoMessages.da, choice: Who, parent: string | null): WhoText {
  // The record type demands a text for each answer, so a new one in `Who` won't compile until it
  // has its entry here.
  const texts: Record<Who, WhoText> = {
    members: { label: t.whoMembers(parent), help: t.whoMembersHelp },
    membersApproval: { label: t.whoMembersApproval(parent), help: t.whoMembersApprovalHelp },
    everyone: { label: t.whoEveryone, help: t.whoEveryoneHelp },
    everyoneApproval: { label: t.whoEveryoneApproval, help: t.whoEveryoneApprovalHelp },
    invited: { label: t.whoInvited, help: t.whoInvitedHelp },
  };
  return texts[choice];
}
