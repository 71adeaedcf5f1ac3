import { page, plain, type Page } from "./layout";

const AREAS = [
  ["kommune:0101", "København"],
  ["kommune:0751", "Aarhus"],
  ["postnummer:5000", "5000 Odense C"],
] as const;

/** The map on which the app's forms have a pin set, or a group's place chosen. */
export function mapPage(query: URLSearchParams): Page {
  const group = query.get("mode") === "group";
  const areas = AREAS.map(
    ([token, name]) => `<button class="plain" onclick="choose(null, null, '${token}')">${name}</button>`,
  );
  return page({
    title: group ? "Placering" : "Nål på kortet",
    body: `${group ? `<p>${areas.join("")}</p>` : ""}
<div class="map" id="map" role="button" tabindex="0" aria-label="Kort. Klik eller tryk på kortet for at sætte en nål."></div>
<p class="note" id="chosen"></p>
<button onclick="tellApp({ type: 'close' })">Færdig</button>
<button class="plain" onclick="choose(null, null, null)">Fjern nålen</button>
<script>
const map = document.getElementById("map");
// The map shows Denmark, roughly.
const WEST = 8, EAST = 13, NORTH = 58, SOUTH = 54.5;
function show(point, address) {
  map.innerHTML = point ? '<span class="pin" style="left:' + ((point.lng - WEST) / (EAST - WEST)) * 100 +
    "%;top:" + ((NORTH - point.lat) / (NORTH - SOUTH)) * 100 + '%"></span>' : "";
  document.getElementById("chosen").textContent = point ? address ?? "Nålen er sat" : "";
}
function choose(point, address, token) {
  show(point, address);
  tellApp({ type: "pin", point, address, ${group ? "token" : ""} });
}
map.addEventListener("click", ({ clientX, clientY }) => {
  const { left, top, width, height } = map.getBoundingClientRect();
  const lat = Number((NORTH - ((clientY - top) / height) * (NORTH - SOUTH)).toFixed(4));
  const lng = Number((WEST + ((clientX - left) / width) * (EAST - WEST)).toFixed(4));
  choose({ lat, lng }, "Torvet 1", null);
});
${query.has("lat") ? `show({ lat: ${Number(query.get("lat"))}, lng: ${Number(query.get("lng"))} });` : ""}
document.getElementById("chosen").dataset.token = "${plain(query.get("token") ?? "")}";
</script>`,
  });
}
