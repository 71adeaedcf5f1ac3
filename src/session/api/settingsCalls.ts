/*
 * Binds the account settings to their addresses on the server, with the helpers of `Requests` that
 * it is handed. It keeps no state: arguments go into a path or a body, and the type given to the
 * helper is what the caller gets back. Codes that were mailed come back in a later call.
 */
import type {
  DataExport,
  DataExportInclude,
  DeletionPreview,
  IdentityProof,
  MitidAppFlow,
} from "@/account/records";
import type { Instant } from "@/session/records";
import type { Nothing, Requests } from "./requests";

export function settingsCalls({ get, post, tell }: Requests) {
  return {
    /** Mails the user a code that proves who they are. */
    requestAccountCode: () => tell.post<Nothing>("/me/account-code"),
    // `newPassword` comes after the spread, so that no field of the proof can replace it.
    changePassword: (proof: IdentityProof, newPassword: string, key?: string) =>
      tell.post<Nothing>("/me/password", { ...proof, newPassword }, key),
    /** Mails a code to the new address. */
    requestEmailChange: (email: string, proof: IdentityProof, key?: string) =>
      tell.post<Nothing>("/me/email-change", { email, ...proof }, key),
    confirmEmailChange: (code: string, key?: string) =>
      tell.post<Nothing>("/me/email-change/confirm", { code }, key),
    deletionPreview: () => get<DeletionPreview>("/me/deletion-preview"),
    // Here the body lies inside an options object, unlike in the posts.
    deleteAccount: (proof: IdentityProof) => tell.remove<Nothing>("/me", { body: proof }),

    dataExports: () => get<DataExport[]>("/me/data-exports"),
    requestDataExport: (include: DataExportInclude) => tell.post<DataExport>("/me/data-exports", { include }),

    startMitidAppFlow: () => post<MitidAppFlow>("/me/identity-verification/app-flow", {}),
    completeMitidAppFlow: (code: string, state: string) =>
      tell.post<{ verifiedAt: Instant }>("/me/identity-verification/app-flow/complete", { code, state }),
    removeIdentityVerification: () => tell.remove<Nothing>("/me/identity-verification"),
  };
}
