/*
 * Starts the development pages as the app's root component.
 */
import { registerRootComponent } from "expo";
import { DevPages } from "./DevPages";

registerRootComponent(DevPages);
