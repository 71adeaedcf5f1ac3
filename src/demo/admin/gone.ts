/*
 * Builds one shared 404 answer for things that don't exist.
 */
import { refused } from "../answers";

export const GONE = refused(404, "notFound", "Ikke fundet");
