/*
 * Checks that a dropped link stays away when an older request answers late, using the real query
 * client and an observer whose answers the test gives by hand.
 */
import { QueryObserver } from "@tanstack/react-query";
import { queryClient } from "@/session/cache/queryClient";
import { myInviteLinksKey } from "../keys";
import type { PersonalInviteLink } from "../records";
import { dropMyInviteLink } from "./myInviteLinks";

test("a link that is gone doesn't come back with a list that was asked for before", async () => {
  const links = [{ id: 1 }, { id: 2 }] as PersonalInviteLink[];
  const answers: ((list: PersonalInviteLink[]) => void)[] = [];
  queryClient.setQueryData(myInviteLinksKey, links, { updatedAt: 1 });
  const shown = new QueryObserver(queryClient, {
    queryKey: myInviteLinksKey,
    queryFn: () => new Promise<PersonalInviteLink[]>((answer) => answers.push(answer)),
  });
  const close = shown.subscribe(() => {});
  dropMyInviteLink(1);
  // The first request's answer still holds link 1. The second is never answered, so what is shown
  // is the list `dropMyInviteLink` left.
  answers[0]?.(links);
  await new Promise((settled) => setImmediate(settled));
  expect(shown.getCurrentResult().data).toEqual([{ id: 2 }]);
  expect(answers).toHaveLength(2);
  close();
});
