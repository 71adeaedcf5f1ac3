import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { Loader } from "@/ui/waiting/Loader";
import { useRetry } from "@/ui/waiting/useRetry";
import { settingsPageMessages } from "./settingsPageMessages";

interface Props {
  /** What is awaited couldn't be read. */
  failed: boolean;
  onRetry: () => unknown;
}

/** Stands among a page's sections in place of one that is still being read. */
export function PageWait({ failed, onRetry }: Props) {
  const t = useT(settingsPageMessages);
  const { tryAgain } = useT(commonMessages);
  const again = useRetry(onRetry);
  if (!failed) return <Loader label={t.loading} fill={false} />;
  return (
    <Section footer={t.loadFailed}>
      <ButtonRow label={tryAgain} {...again} />
    </Section>
  );
}
