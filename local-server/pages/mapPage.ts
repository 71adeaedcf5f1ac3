/*
 * Builds two map pages: one where a place is picked, and one with a fixed pin. For the first, the
 * server turns the query into starting values for a script; after that, each choice is drawn and
 * sent on through tellApp, which page.js defines. A choice is either a point or an area: a press
 * on the map clears the token, and an area button clears the point. The first drawing calls show
 * and not choose, so opening the page sends no message.
 */
import { html, inScript } from "./html";
import type { Content } from "./layout";

/**
 * The text on each button, with the token that goes to the app when it is pressed. The query's
 * token is compared with these as a whole string, so it must have the same form to mark a button.
 */
const AREAS = {
  København: "kommune:0101",
  Aarhus: "kommune:0751",
  "5000 Odense C": "postnummer:5000",
};

/** The map on which the app's forms have a pin set, or a group's place chosen. */
export function mapPage(query: URLSearchParams): Content {
  // Outside group mode, html writes the false of "group && areas" as nothing, so there are no area
  // buttons, and spreading false into the message adds no token field.
  const group = query.get("mode") === "group";
  const areas = Object.entries(AREAS).map(
    ([name, token]) =>
      html`<button class="chip" data-token="${token}" aria-pressed="${String(token === query.get("token"))}">
        ${name}
      </button>`,
  );
  // The check with has is needed because Number(null) is 0, which would set a pin at latitude 0
  // where none was asked for. The script places a point between the map's four edges: lat 56.25
  // and lng 10.5 give top 50% and left 50%. A press runs the same sum backwards, so both
  // directions must share those edges.
  const point = query.has("lat") ? { lat: Number(query.get("lat")), lng: Number(query.get("lng")) } : null;
  return {
    title: group ? "Placering" : "Nål på kortet",
    body: html`
      <p>${group && areas}</p>
      <button class="map" id="map" aria-label="Kort over Danmark. Et tryk sætter nålen."></button>
      <p class="note" id="chosen" role="status"></p>
      <button id="done">Færdig</button>
      <button class="plain" id="clear">Fjern nålen</button>
      <script>
        const [map, chosen, done, clear] = ["map", "chosen", "done", "clear"].map((id) =>
          document.getElementById(id),
        );
        const areas = document.querySelectorAll("[data-token]");
        // The map shows Denmark, roughly.
        const [WEST, EAST, NORTH, SOUTH] = [8, 13, 58, 54.5];

        function show(point, token) {
          const left = point && (100 * (point.lng - WEST)) / (EAST - WEST);
          const top = point && (100 * (NORTH - point.lat)) / (NORTH - SOUTH);
          map.innerHTML = point
            ? '<span class="pin" style="left: ' + left + "%; top: " + top + '%"></span>'
            : "";
          chosen.textContent = point ? "Nålen er sat" : "";
          for (const area of areas) area.ariaPressed = String(area.dataset.token === token);
        }
        function choose(point, token) {
          show(point, token);
          const address = point && "Torvet 1";
          tellApp({ type: "pin", point, address, ...(${inScript(group)} && { token }) });
        }

        map.onclick = ({ detail, clientX, clientY }) => {
          const { left, top, width, height } = map.getBoundingClientRect();
          // A press on a key has no place of its own.
          const [x, y] = detail === 0 ? [0.5, 0.5] : [(clientX - left) / width, (clientY - top) / height];
          const lat = Number((NORTH - y * (NORTH - SOUTH)).toFixed(4));
          const lng = Number((WEST + x * (EAST - WEST)).toFixed(4));
          choose({ lat, lng }, null);
        };
        for (const area of areas) area.onclick = () => choose(null, area.dataset.token);
        clear.onclick = () => choose(null, null);
        done.onclick = () => tellApp({ type: "close" });
        show(${inScript(point)}, ${inScript(query.get("token"))});
      </script>
    `,
  };
}

/** The small map on an event's page, with the event in its middle. */
export const pointPage = (): Content => ({
  title: "Kort",
  body: html`<div class="map" style="position: fixed; inset: 0; height: 100%">
    <span class="pin" style="left: 50%; top: 60%"></span>
  </div>`,
});
