/*
 * Builds a page body with one link for each group, placed as pins over a full-screen box, and a
 * script that shows or hides them. The server writes the whole list into the markup and sends the
 * search text and the public filter along as starting values. In the page, two window events
 * replace one value each and then run the same filter, so a change of one keeps the other.
 */
import type { Group } from "@/groups/records";
import { html, inScript } from "./html";
import type { Content } from "./layout";

/** The map of all groups. It follows what the app has the user search for and filter by. */
export function groupMap(groups: readonly Group[], query: URLSearchParams): Content {
  // The index alone decides the place: even ones stand 8% from the left and odd ones 50%, each 11%
  // lower than the one before, so index 3 lies at left 50%, top 39%.
  const pins = groups.map(
    ({ slug, name, privacyLevel }, index) =>
      html`<a
        class="chip"
        href="/grupper/${slug}"
        data-public="${String(privacyLevel === "public_group")}"
        style="position: absolute; left: ${8 + (index % 2) * 42}%; top: ${6 + index * 11}%"
        >${name}</a
      >`,
  );
  return {
    title: "Kort over grupper",
    titledByApp: true,
    body: html`<div class="map" style="position: fixed; inset: 0; height: 100%">${pins}</div>
      <script>
        let text = ${inScript(query.get("q") ?? "")};
        let publicOnly = ${inScript(query.get("offentlige") === "1")};
        function show() {
          const wanted = text.trim().toLowerCase();
          for (const pin of document.querySelectorAll("[data-public]")) {
            const found = pin.textContent.toLowerCase().includes(wanted);
            const shown = found && (!publicOnly || pin.dataset.public === "true");
            pin.style.display = shown ? "" : "none";
          }
        }
        addEventListener("kavro:grupper-search", ({ detail }) => {
          text = detail;
          show();
        });
        addEventListener("kavro:grupper-public", ({ detail }) => {
          publicOnly = detail;
          show();
        });
        show();
      </script>`,
  };
}
