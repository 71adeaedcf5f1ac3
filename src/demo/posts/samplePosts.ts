import type { EventRecord } from "@/events/records";
import type { DemoWorld } from "../area";
import type { Builders } from "./build";
import { linksAndFiles, picturesAndFilms, polls } from "./sampleMedia";
import { addPreviews } from "./samplePreviews";
import {
  anonymousPosts,
  appCard,
  eventDiscussion,
  postsWithMarks,
  sharedPosts,
  unseenPosts,
} from "./sampleRarities";
import { cyclePathThread, thanksForApples, winterGuide } from "./sampleThreads";
import { createSampleTools } from "./sampleTools";
import type { PostStore } from "./store";

/**
 * Fills the store with the community's posts and comments. Every id follows from the order in which they are
 * built: a new sample text goes last.
 */
export function addSamplePosts(
  world: DemoWorld,
  store: PostStore,
  build: Builders,
  event: EventRecord,
): void {
  const tools = createSampleTools(world, store, build, event);
  const apples = thanksForApples(tools);
  winterGuide(tools);
  const cyclePath = cyclePathThread(tools);
  picturesAndFilms(tools);
  linksAndFiles(tools);
  polls(tools);
  unseenPosts(tools);
  const anonymous = anonymousPosts(tools);
  postsWithMarks(tools);
  eventDiscussion(tools);
  sharedPosts(tools, cyclePath, anonymous);
  appCard(tools);
  addPreviews(world, store, [cyclePath, anonymous], apples);
}
