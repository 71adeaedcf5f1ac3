/*
 * Runs useCommentEdit against a comment whose reads are held back, to see what the box shows when
 * a save and a read cross. The list of answers holds one function for each waiting read, and
 * calling it lets that read finish.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { act, renderHook } from "@testing-library/react-native";
import type { ReactNode } from "react";
import { patchPostEverywhere } from "@/posts/cachedPosts";
import { comment } from "@/posts/thread/testing/makeThread";
import { queryClient } from "@/session/cache/queryClient";
import { useCommentEdit } from "./useCommentEdit";

/**
 * The hook has to use the shared client, as the tests also invalidate that one directly.
 */
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);
const turns = () => act(() => jest.advanceTimersByTimeAsync(5));

jest.useFakeTimers();

/** A box that is turned to a comment, whose reads come when they are told to. */
async function open() {
  const there = { ...comment(5), bodyMarkdown: "Kl. 17" };
  const answers: (() => void)[] = [];
  const read = async () => {
    // Copied when the read begins: a read that started before a save brings the old text, however
    // late it ends.
    const answer = { ...there };
    await new Promise<void>((resolve) => answers.push(resolve));
    return answer;
  };
  const box = renderHook(
    ({ isOpen }: { isOpen: boolean }) => useCommentEdit(isOpen ? there : null, read).edit,
    {
      wrapper,
      initialProps: { isOpen: true },
    },
  );
  answers.pop()?.();
  await turns();
  const save = async (text: string) => {
    box.result.current?.change({ text });
    await box.result.current?.save(async ({ begin }) => begin());
    // From here on, new reads find the saved text, while those already waiting keep their copy.
    there.bodyMarkdown = text;
    patchPostEverywhere(5, { editedAt: "2026-01-02T12:00:00Z" });
  };
  return { ...box, answers, save };
}

test("a comment that was saved doesn't stand in the box again as it was before", async () => {
  const { result, rerender, save } = await open();
  const edit = result.current;
  await save("Kl. 18");
  rerender({ isOpen: true });
  // Being the same object shows that the rerender didn't begin a new edit.
  expect(result.current).toBe(edit);
  expect(edit?.state.get().field.content.text).toBe("Kl. 18");
});

test("who edits it again finds what they have saved, and can change it", async () => {
  const { result, rerender, answers, save } = await open();
  // The network is back: all that is shown is read anew.
  void queryClient.invalidateQueries();
  await save("Kl. 18");
  result.current?.end();
  rerender({ isOpen: false });
  await turns();
  rerender({ isOpen: true });
  await turns();
  // Reads from before and after the save end together here, and the older text must not win.
  answers.forEach((answer) => answer());
  await turns();
  const { isOver, field } = result.current?.state.get() ?? {};
  expect([isOver, field?.content.text]).toEqual([false, "Kl. 18"]);
});
