/*
 * Shows a group's reported direct messages by tab and lets a moderator settle them. The group is
 * loaded and the right to see it checked first, and the list follows from the group's ref.
 * Pressing a button on a card doesn't settle the report but fills the verdict state, which
 * VerdictSheet turns into a question with a note; its run then sends the answer.
 */
import { useState } from "react";
import { useMe } from "@/shell/useShell";
import type { MoreProps } from "@/ui/lists/usePagedList";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { AdminList } from "../../frame/AdminList";
import { adminMessages } from "../../frame/adminMessages";
import { eachInOwnCard } from "../../frame/listCards";
import { mayModerate, useAdminGroup } from "../../frame/useAdminGroup";
import { Waiting } from "../../frame/Waiting";
import type { DmReport } from "../../records";
import { failText } from "../failText";
import { VerdictSheet, type Verdict } from "../VerdictSheet";
import { dmReportMessages, type ReportTab } from "./dmReportMessages";
import { SPAM_TABS, useDmReports, useSettleReport, type Settlement } from "./queries";
import { ReportCard } from "./ReportCard";

/** The direct messages that were reported to a group's moderators. */
export function SpamScreen({ slug }: { slug: string }) {
  const t = useT(dmReportMessages);
  const title = useT(adminMessages).adminPage("spam");
  // While nobody is known yet the chain gives undefined, and the comparison makes that a plain
  // false.
  const runsSite = useMe()?.can.administerSite === true;
  // Site administrators get in even where mayModerate says no. The ref from here, not the slug, is
  // used for the requests and links below.
  const { group, ref, wait } = useAdminGroup(slug, (record) => runsSite || mayModerate(record), title);
  const [tab, setTab] = useState<ReportTab>("pending");
  // The last argument stays false until the group is there.
  const reports = useDmReports(ref, tab, group !== undefined);
  const settle = useSettleReport(ref);
  const [verdict, setVerdict] = useState<Verdict | null>(null);
  // Has to come after the hooks above, since React needs them called in the same order on each
  // render.
  if (!group) return <Waiting title={title} {...wait} />;

  const waiting = group.pendingCounts?.spamReports ?? 0;
  // Only the pending tab gets a number, and not when it is zero: 3 waiting gives "Pending (3)" in
  // English.
  const tabLabel = (key: ReportTab) =>
    key === "pending" && waiting > 0 ? t.withCount(t.spamStatus(key), waiting) : t.spamStatus(key);
  // Typed by Settlement, so a new way to settle must get its texts here.
  const texts: Record<Settlement, Pick<Verdict, "title" | "confirm" | "placeholder">> = {
    handled: { title: t.markHandledTitle, confirm: t.markConfirm, placeholder: t.noteHandled },
    dismissed: { title: t.dismissTitle, confirm: t.dismissConfirm, placeholder: t.noteDismissed },
  };
  // The key holds both the report's id and the settlement, so report 5 has separate keys for
  // "handled" and "dismissed".
  const ask = ({ id }: DmReport, settlement: Settlement) =>
    setVerdict({
      key: `note:report:${id}:${settlement}`,
      ...texts[settlement],
      run: (note) => settle(id, settlement, note),
      errorText: (error) => failText(error, t.updateFailed),
    });
  return (
    <>
      <AdminList
        list={reports}
        keyOf={({ id }) => String(id)}
        renderRow={(report) => <ReportCard slug={ref} report={report} onSettle={ask} />}
        cards={eachInOwnCard}
        more={MoreReports}
        failedText={t.reportsLoadFailed}
        empty={t.noReportsYet}
        tabs={{
          options: SPAM_TABS.map((key) => ({ key, label: tabLabel(key) })),
          value: tab,
          onChange: setTab,
        }}
      />
      <VerdictSheet verdict={verdict} onClose={() => setVerdict(null)} />
    </>
  );
}

/**
 * Sits outside the cards, so the button gets a section of its own.
 */
function MoreReports(button: MoreProps) {
  const { loadMore } = useT(dmReportMessages);
  return (
    <Section>
      <ButtonRow label={loadMore} {...button} />
    </Section>
  );
}
