import { useEffect, useState } from "react";
import { useStore } from "@/ui/store";
import type { AnswerStore, CreateAnswers } from "../answers";
import { FoldingRows } from "./FoldingRows";

/** The rows of one of the answers' lists. `listOf` has to be the same function each time. */
export function useFoldingRows<Item>(
  answers: AnswerStore,
  listOf: (answers: CreateAnswers) => readonly Item[],
) {
  const [folding] = useState(() => new FoldingRows(listOf(answers.get())));
  useEffect(() => {
    const follow = () => folding.follow(listOf(answers.get()));
    follow();
    return answers.onChange(follow);
  }, [answers, listOf, folding]);
  return { folding, rows: useStore(folding.rows) };
}
