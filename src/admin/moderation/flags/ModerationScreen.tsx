/*
 * Puts a group's moderation settings and its queue of reports on one page. The tab decides which
 * reports useFlags reads. A button on a card leads to ask, which turns the flag and the chosen
 * verdict into a Verdict in state; that opens the sheet, and confirming there runs judge. Closing
 * the sheet sets the state back to null.
 */
import { useState } from "react";
import { useGroupRules } from "@/posts/queries";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { AdminList } from "../../frame/AdminList";
import { adminMessages } from "../../frame/adminMessages";
import { eachInOwnCard } from "../../frame/listCards";
import { useAdminPush } from "../../frame/useAdminPush";
import { mayModerate, useAdminGroup } from "../../frame/useAdminGroup";
import { Waiting } from "../../frame/Waiting";
import type { Flag } from "../../records";
import { failText } from "../failText";
import { VerdictSheet, type Verdict } from "../VerdictSheet";
import { wordMessages } from "../words/wordMessages";
import { FlagCard } from "./FlagCard";
import { ModerationMode } from "./ModerationMode";
import { moderationMessages, type FlagTab } from "./moderationMessages";
import { NotifyOnFlags } from "./NotifyOnFlags";
import { FLAG_TABS, useFlags, useJudgeFlag, type FlagVerdict } from "./queries";

/** How a group's content is moderated, and the queue of what was reported. */
export function ModerationScreen({ slug }: { slug: string }) {
  const t = useT(moderationMessages);
  const words = useT(wordMessages);
  const title = useT(adminMessages).adminPage("moderering");
  const { group, ref, wait } = useAdminGroup(slug, mayModerate, title);
  const [tab, setTab] = useState<FlagTab>("pending");
  const flags = useFlags(ref, tab, group !== undefined);
  // The 0 only fills the argument until the group is there; the query is disabled for as long.
  const { data: rules } = useGroupRules(group?.id ?? 0, group !== undefined);
  const open = useAdminPush(ref);
  const judge = useJudgeFlag(ref);
  const [verdict, setVerdict] = useState<Verdict | null>(null);
  // Has to stay below the hooks, which must run in the same order on every render.
  if (!group) return <Waiting title={title} {...wait} />;

  // Keyed by FlagVerdict, so a new verdict needs its wording before this compiles. Only deletion
  // is marked as destructive.
  const texts: Record<FlagVerdict, Pick<Verdict, "title" | "description" | "confirm" | "destructive">> = {
    dismissed: { title: t.keepTitle, confirm: t.keepConfirm },
    post_hidden: { title: t.hideTitle, description: t.hideBody, confirm: t.hideConfirm },
    post_deleted: {
      title: t.deleteTitle,
      description: t.deleteBody,
      confirm: t.deleteConfirm,
      destructive: true,
    },
  };
  // The key holds both flag and verdict, so a note begun for hiding, under
  // "note:flag:12:post_hidden", doesn't turn up when the same report is dismissed. With no rules
  // to offer, the sheet also finds no match for initialRuleId and sends null.
  const ask = (flag: Flag, chosen: FlagVerdict) =>
    setVerdict({
      key: `note:flag:${flag.id}:${chosen}`,
      ...texts[chosen],
      // What stays breaks no rule.
      rules: chosen === "dismissed" ? [] : rules,
      initialRuleId: flag.reportedRule?.id,
      placeholder: t.noteOptional,
      // Passes on the note, the rule id and the sending key in the order in which the sheet gives
      // them.
      run: (...noted) => judge(flag, chosen, ...noted),
      // A 409 means that somebody else has decided meanwhile, and gets its own wording.
      errorText: (error) => failText(error, t.actionFailed, t.alreadyHandled),
    });
  return (
    <>
      <AdminList
        list={flags}
        keyOf={({ id }) => String(id)}
        renderRow={(flag) => <FlagCard flag={flag} onJudge={ask} />}
        cards={eachInOwnCard}
        failedText={t.queueLoadFailed}
        empty={tab === "pending" ? t.nothingPending : t.noResults}
        header={
          <>
            <ModerationMode group={group} />
            <NotifyOnFlags group={group} />
            <Section footer={words.wordlistHelp}>
              <NavRow label={words.wordlist} onPress={() => open("ordliste")} />
            </Section>
          </>
        }
        tabs={{
          options: FLAG_TABS.map((key) => ({ key, label: t.flagStatus(key) })),
          value: tab,
          onChange: setTab,
        }}
      />
      <VerdictSheet verdict={verdict} onClose={() => setVerdict(null)} />
    </>
  );
}
