import type { PrivacyLevel } from "@/groups/records";

/** From the one that most people find to the one that nobody does, as they are offered. */
export const PRIVACY_LEVELS: readonly PrivacyLevel[] = ["public_group", "private_group", "secret_group"];
