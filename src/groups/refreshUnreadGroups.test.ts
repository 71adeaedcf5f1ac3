/*
 * Checks the pacing of refreshUnreadGroups on fake timers, counting calls of a mocked
 * invalidateQueries.
 */
import { queryClient } from "@/session/cache/queryClient";
import { forgetRecords } from "@/session/cache/wipe";
import { myGroupsKey } from "./keys";
import { refreshUnreadGroups } from "./refreshUnreadGroups";

jest.useFakeTimers();

test("the groups are read at most every half minute, and once more after the last marks of the same user", () => {
  const read = jest.spyOn(queryClient, "invalidateQueries").mockResolvedValue();
  queryClient.setQueryData(myGroupsKey, [{ unreadCount: 2 }]);
  refreshUnreadGroups();
  expect(read).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(10_000);
  refreshUnreadGroups();
  refreshUnreadGroups();
  expect(read).toHaveBeenCalledTimes(1);
  // The two calls at 10 s share one timer, which runs out at 30 s and gives the second read.
  jest.advanceTimersByTime(90_000);
  expect(read).toHaveBeenCalledTimes(2);

  refreshUnreadGroups();
  refreshUnreadGroups();
  forgetRecords();
  // Without an unread group a leftover timer would read nothing, and the test couldn't notice it.
  queryClient.setQueryData(myGroupsKey, [{ unreadCount: 2 }]);
  jest.advanceTimersByTime(90_000);
  expect(read).toHaveBeenCalledTimes(3);
});
