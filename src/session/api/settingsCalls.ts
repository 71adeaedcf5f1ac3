import type {
  DataExport,
  DataExportInclude,
  DeletionPreview,
  IdentityProof,
  MitidAppFlow,
} from "@/account/records";
import type { Instant } from "@/session/records";
import type { Nothing, Requests } from "./requests";

export function settingsCalls({ get, post, remove }: Requests) {
  return {
    /** Mails the user a code that proves who they are. */
    requestAccountCode: () => post<Nothing>("/me/account-code"),
    changePassword: (proof: IdentityProof, newPassword: string) =>
      post<Nothing>("/me/password", { ...proof, newPassword }),
    /** Mails a code to the new address. */
    requestEmailChange: (email: string, proof: IdentityProof) =>
      post<Nothing>("/me/email-change", { email, ...proof }),
    confirmEmailChange: (code: string) => post<Nothing>("/me/email-change/confirm", { code }),
    deletionPreview: () => get<DeletionPreview>("/me/deletion-preview"),
    deleteAccount: (proof: IdentityProof) => remove<Nothing>("/me", { body: proof }),

    dataExports: () => get<DataExport[]>("/me/data-exports"),
    requestDataExport: (include: DataExportInclude) => post<DataExport>("/me/data-exports", { include }),

    startMitidAppFlow: () => post<MitidAppFlow>("/me/identity-verification/app-flow", {}),
    completeMitidAppFlow: (code: string, state: string) =>
      post<{ verifiedAt: Instant }>("/me/identity-verification/app-flow/complete", { code, state }),
    removeIdentityVerification: () => remove<Nothing>("/me/identity-verification"),
  };
}
