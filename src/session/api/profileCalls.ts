/*
 * Builds the calls for profiles, blocks, feedback and a user's own invite links from the requests
 * it is handed. What goes through `get` or `post` fails when the answer holds no record, while the
 * writes through `tell` succeed with any successful answer, even an empty one.
 */
import type { AccountChange, Feedback } from "@/account/records";
import type { NewInviteLink, PersonalInviteLink, Profile } from "@/profile/records";
import type { Me } from "@/session/records";
import type { Nothing, Requests } from "./requests";

export function profileCalls({ get, post, tell }: Requests) {
  return {
    profile: (user: number) => get<Profile>(`/users/${user}`),
    updateMe: (body: AccountChange) => tell.patch<Me | null>("/me", body),
    block: (user: number) => tell.put<Nothing>(`/me/blocks/${user}`),
    unblock: (user: number) => tell.remove<Nothing>(`/me/blocks/${user}`),
    sendFeedback: (body: Feedback, idempotencyKey?: string) =>
      tell.post<Nothing>("/feedback", body, idempotencyKey),

    myInviteLinks: () => get<PersonalInviteLink[]>("/me/invite-links"),
    // Without `key` each call gets a fresh one, so whoever repeats a creation must pass the same
    // key to end up with one link.
    createMyInviteLink: (body: NewInviteLink, key?: string) =>
      post<PersonalInviteLink>("/me/invite-links", body, key),
    myInviteLinkUrl: (link: number) => post<{ url: string }>(`/me/invite-links/${link}/link`),
    setMyInviteLinkNotify: (link: number, notifySignups: boolean) =>
      tell.patch<PersonalInviteLink>(`/me/invite-links/${link}`, { notifySignups }),
    deactivateMyInviteLink: (link: number) => tell.remove<Nothing>(`/me/invite-links/${link}`),
    user: (user: number) => get<Profile>(`/users/${user}`),
  };
}
