import type { IdentityProof } from "@/account/records";

const SHORTEST_PASSWORD = 10;

/** What the user has typed to prove who they are, as the server takes it. */
export function identityProof(hasPassword: boolean, typed: string): IdentityProof {
  return hasPassword ? { currentPassword: typed } : { emailCode: typed.trim() };
}

export function isProven(proof: IdentityProof): boolean {
  return Object.values(proof).every((text) => text !== "");
}

export function isTooShort(newPassword: string): boolean {
  return newPassword.length < SHORTEST_PASSWORD;
}

/** Whether a new password can go out. What else is asked of it is for the server to say. */
export function passwordReady(proof: IdentityProof, newPassword: string, confirmation: string): boolean {
  return isProven(proof) && !isTooShort(newPassword) && confirmation === newPassword;
}
