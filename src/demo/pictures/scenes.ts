/*
 * Picks a scene by the words in a key and draws it as SVG elements, from the background to the
 * front. A scene takes its main choices from the random function it is given, while rows of trees,
 * houses or plates go through across and down, which give each thing its own chances and leave out
 * those far from the view. How many numbers a scene takes from the shared function must not depend
 * on the view, or two shapes of one picture would get different colours.
 */
import { pick, type Random, randomFrom } from "./random";
import { box, circle, ellipse, fade, line, shape } from "./shapes";

/** The part of a scene that a picture shows. */
export interface View {
  /** The picture's key. */
  key: string;
  /**
   * Edges in scene units around the middle at 200, 150. A 1200 × 400 picture has a scale of 0.75,
   * so it runs from -250 to 650 and from 0 to 300.
   */
  left: number;
  right: number;
  top: number;
  bottom: number;
}

/**
 * Each scene is drawn around a frame of 400 × 300 and goes on well outside it, so that a picture of any shape is
 * filled while its middle stays in view.
 */
type Scene = (random: Random, view: View) => string;

/**
 * The limits lie evenly around the middle of the frame, 700 to each side and 850 up and down. A
 * view 300 high can thus be up to 1400 wide before the painted area ends.
 */
const LEFT = -500;
const RIGHT = 900;
const TOP = -700;
const BOTTOM = 1000;
/** Nothing that is repeated reaches further than this from its own point. */
const REACH = 100;

/** Draws one thing of many. Its chances are its own and the same in every view; `view` goes to what is drawn in it. */
type DrawAt = (at: number, random: Random, view: View) => string;

/** One drawing for each step to the right that is in view. */
function across(view: View, step: number, draw: DrawAt, from = LEFT): string {
  // Things just outside the view are kept, since part of them may stick into it. For a view from 0
  // to 400, a step of 52 and the default start, the points drawn run from -84 to 488.
  return repeated(view, from, Math.min(RIGHT, view.right + REACH), step, view.left - REACH, draw);
}

/** The same for each step down. */
function down(view: View, from: number, to: number, step: number, draw: DrawAt): string {
  return repeated(view, from, Math.min(to, view.bottom + REACH), step, view.top - REACH, draw);
}

/**
 * Counts from a fixed start and not from the edge of the view, so that a thing keeps its place in
 * all shapes of a picture.
 */
function repeated(view: View, from: number, to: number, step: number, visible: number, draw: DrawAt): string {
  let drawing = "";
  for (let at = from; at <= to; at += step) {
    if (at < visible) continue;
    // The key is made from the position, so leaving things out does not shift the chances of the
    // others. It is handed on in the view too: a nested call builds on it, as in "key 60 -428",
    // and rows do not repeat each other.
    const key = `${view.key} ${Math.round(at)}`;
    drawing += draw(at, randomFrom(key), { ...view, key });
  }
  return drawing;
}

/**
 * The id must differ from the others in the same scene, since the box finds its gradient by it.
 * The gradient spans the whole box, seen or not: a sky from -700 to 180 is already 80 per cent of
 * the way to its lower colour at height 0.
 */
function backdrop(id: string, from: string, to: string, top: number, bottom: number): string {
  return fade(id, from, to) + box(LEFT, top, RIGHT - LEFT, bottom - top, `url(#${id})`);
}

const cloud = (x: number, y: number, size: number) =>
  `<g fill="#fff" opacity=".75">${[-1, 0, 1].map((i) => ellipse(x + i * size, y - (i ? 0 : size * 0.4), size, size * 0.6, "#fff")).join("")}</g>`;

function sky(random: Random): string {
  const { high, low, sun } = pick(
    random,
    { high: "#7cc4f2", low: "#e4f4ee", sun: "#fff4c2" },
    { high: "#8fb8e8", low: "#fde8d0", sun: "#ffe1a8" },
    { high: "#9ad3e6", low: "#f4f6dd", sun: "#ffffff" },
  );
  return (
    backdrop("sky", high, low, TOP, 180) +
    circle(60 + random() * 280, 55, 24, sun) +
    cloud(90 + random() * 80, 48, 20) +
    cloud(300 + random() * 40, 82, 14) +
    cloud(-130, 70, 22) +
    cloud(560, 52, 20)
  );
}

/**
 * The trunk stands on ground and is as long as size. To the right the crown reaches 0.74 times the
 * size, so a tree of 46 that is moved by 30 stays within about 64 of its point, inside REACH.
 */
function tree(x: number, ground: number, size: number, leaf: string): string {
  return (
    box(x - size * 0.08, ground - size, size * 0.16, size, "#7a5a3c") +
    circle(x, ground - size * 1.2, size * 0.5, leaf) +
    circle(x - size * 0.32, ground - size * 0.95, size * 0.38, leaf) +
    circle(x + size * 0.34, ground - size * 0.95, size * 0.4, leaf)
  );
}

const CROPS: ((x: number, y: number, size: number) => string)[] = [
  (x, y, s) =>
    circle(x, y - s * 0.4, s * 0.55, "#5fa463") +
    circle(x, y - s * 0.45, s * 0.36, "#8cc98a") +
    circle(x, y - s * 0.5, s * 0.16, "#c4e6b8"),
  (x, y, s) =>
    line(
      `M${x} ${y}l${-s * 0.4} ${-s}M${x} ${y}v${-s * 1.2}M${x} ${y}l${s * 0.4} ${-s}`,
      "#3f8f4f",
      s * 0.16,
    ),
  (x, y, s) =>
    ellipse(x, y - s * 0.3, s * 0.55, s * 0.42, "#ef8b34") +
    ellipse(x, y - s * 0.3, s * 0.2, s * 0.42, "#f7a754") +
    box(x - s * 0.06, y - s * 0.85, s * 0.14, s * 0.2, "#4e7d3a"),
  (x, y, s) =>
    line(`M${x} ${y}v${-s * 1.3}`, "#4a9155", s * 0.12) +
    [0, 1, 2, 3, 4]
      .map((i) =>
        circle(
          x + Math.cos(i * 1.257) * s * 0.28,
          y - s * 1.4 + Math.sin(i * 1.257) * s * 0.28,
          s * 0.2,
          "#f6c2d2",
        ),
      )
      .join("") +
    circle(x, y - s * 1.4, s * 0.17, "#f2b632"),
];

const garden: Scene = (random, view) => {
  const firstCrop = Math.floor(random() * CROPS.length);
  let beds = "";
  let row = 0;
  // Rows grow by a fifth as they come nearer: they start at 196, 239.5 and 291.7 with sizes 15, 18
  // and 21.6. The next, at 354.3, is past 300 + 2 × 25.9, so a 4:3 picture gets three. The margin
  // of two sizes keeps a bed below the edge whose plants still reach into view.
  for (let y = 196, size = 15; y < view.bottom + size * 2; y += size * 2.9, size *= 1.2, row += 1) {
    const crop = CROPS[(firstCrop + row) % CROPS.length];
    beds += box(LEFT, y, RIGHT - LEFT, size * 1.1, "#80583b", size * 0.3);
    beds += box(LEFT, y, RIGHT - LEFT, size * 0.35, "#97694a", size * 0.2);
    beds += across(view, size * 2, (x) => crop?.(x, y + size * 0.3, size) ?? "", LEFT + row * 7);
  }
  // The crops above used their own chances, so this is the second number from the shared function
  // however many rows were drawn.
  const houseX = 60 + random() * 200;
  const greenhouse =
    shape(`M${houseX} 178v-42l34 -24l34 24v42z`, "#e9f7f6", ' opacity=".9"') +
    line(
      `M${houseX} 178v-42l34 -24l34 24v42M${houseX + 34} 112v66M${houseX} 136h68M${houseX + 17} 124v54M${houseX + 51} 124v54`,
      "#7fa9a6",
      2,
    );
  return (
    sky(random) +
    ellipse(40, 190, 260, 60, "#a9d3a0") +
    ellipse(420, 195, 280, 70, "#94c792") +
    across(view, 52, (x, chance) =>
      tree(x + chance() * 24, 176, 30 + chance() * 18, pick(chance, "#5f9f66", "#79b06a", "#d39a4c")),
    ) +
    backdrop("lawn", "#8cc47c", "#5f9d5b", 172, BOTTOM) +
    greenhouse +
    beds
  );
};

const wheel = (x: number, y: number) =>
  `<g fill="none" stroke="#2d3748">${circle(x, y, 43, "none", ' stroke-width="6"')}<path d="M${x - 40} ${y}h80M${x} ${y - 40}v80M${x - 28} ${y - 28}l56 56M${x + 28} ${y - 28}l-56 56" stroke-width="1" opacity=".5"/></g>${circle(x, y, 6, "#2d3748")}`;

const bicycle: Scene = (random, view) => {
  const wall = pick(random, "#f3d9b1", "#cfe3e6", "#f2c9b8", "#dcd6ec");
  const paint = pick(random, "#d9483b", "#2f7f86", "#e0a021", "#3f5fb0");
  // The inner call gets row and not view, or all rows of one kind would leave out the same bricks.
  // Odd rows move by half a step; where y is negative the remainder is -1, and a move by -36 gives
  // the same pattern as one by 36.
  const bricks = down(view, -690, 200, 30, (y, _, row) =>
    across(
      row,
      72,
      (x, chance) => (chance() > 0.7 ? box(x, y, 34, 13, "#fff", 2, ' opacity=".28"') : ""),
      LEFT + (Math.round(y / 30) % 2) * 36,
    ),
  );
  const window =
    box(34, 24, 88, 96, "#fff", 4) +
    box(41, 31, 34, 82, "#a9cfe0") +
    box(81, 31, 34, 82, "#a9cfe0") +
    box(28, 118, 100, 9, "#b7825a", 2) +
    [40, 53, 66, 79, 92, 105, 118]
      .map((x) => circle(x, 112, 8, pick(random, "#5f9f66", "#e58aa4", "#7ab36f")))
      .join("");
  const frame =
    line("M138 212L176 148H246L204 212H138M176 148L204 212M170 134l6 14M262 212L240 126", paint, 8) +
    line("M240 126q-4 -16 18 -14", "#2d3748", 6) +
    line("M156 132h28", "#5b3a26", 10) +
    circle(204, 212, 10, "#2d3748") +
    line("M204 212l12 18M208 232h16", "#2d3748", 5);
  const basket =
    shape("M252 118h44l-7 34h-32z", "#b7825a") +
    circle(264, 114, 9, "#5fa463") +
    circle(281, 112, 10, "#ef8b34");
  return (
    box(LEFT, TOP, RIGHT - LEFT, 940, wall) +
    bricks +
    window +
    backdrop("pavement", "#b9b4ab", "#8f8a83", 238, BOTTOM) +
    line(`M${LEFT} 238H${RIGHT}`, "#7d786f", 3) +
    ellipse(200, 257, 120, 7, "#000", ' opacity=".15"') +
    wheel(138, 212) +
    wheel(262, 212) +
    frame +
    basket
  );
};

const lake: Scene = (random, view) => {
  const { high, low, water } = pick(
    random,
    { high: "#6fb4e0", low: "#fbe7c6", water: "#4d93b8" },
    { high: "#f0a37f", low: "#fde3b5", water: "#7b8fb5" },
    { high: "#8cc9d9", low: "#eef6e6", water: "#4f9c9f" },
  );
  const boatX = 150 + random() * 90;
  const boat =
    shape(`M${boatX} 208h76q-8 20 -24 20h-30q-16 0 -22 -20z`, "#c2523f") +
    line(`M${boatX + 36} 208v-62`, "#5b3a26", 4) +
    shape(`M${boatX + 40} 148l30 50h-30z`, "#fffaf0");
  // The box below the water goes on in the gradient's end colour from 419, one unit before the
  // gradient stops, so no gap opens. The glints lie under the sun at 290 and widen downwards: 11
  // at height 172 and 75 at 300, before chance adds its part. Reeds come last and leave 110 to
  // each side of the middle free.
  return (
    backdrop("sky", high, low, TOP, 160) +
    circle(290, 92, 26, "#fff3c9") +
    across(view, 34, (x, chance) =>
      ellipse(x, 160, 30, 14 + chance() * 22, pick(chance, "#4f8468", "#5f9673", "#457a63")),
    ) +
    backdrop("water", low, water, 160, 420) +
    box(LEFT, 419, RIGHT - LEFT, 600, water) +
    down(view, 172, 900, 16, (y, chance) =>
      line(
        `M${290 - (y - 150) * 0.25 - chance() * 20} ${y}h${(y - 150) * 0.5 + chance() * 30}`,
        "#fff",
        3,
        ' opacity=".4"',
      ),
    ) +
    boat +
    across(view, 19, (x, chance) =>
      Math.abs(x - 200) > 110
        ? line(`M${x} 330q${chance() * 10 - 5} -50 ${chance() * 16 - 8} ${-70 - chance() * 50}`, "#4c7a4b", 5)
        : "",
    )
  );
};

const WINDOWS = ["#fdf3d0", "#a9cfe0", "#a9cfe0", "#8fb9cd"] as const;

const street: Scene = (random, view) => {
  // Houses are as wide as the step, so they stand wall to wall. A house 150 high has panes at 94,
  // 128 and 162; one 130 high has two rows, since a third would fall at 182, past the limit of
  // 180.
  const houses = across(view, 96, (x, chance, house) => {
    const height = 130 + chance() * 50;
    const wall = pick(chance, "#d98b5f", "#e3b45c", "#b9614c", "#8fa9b5", "#e8d3b0");
    return (
      shape(`M${x} ${232 - height}l16 -30h64l16 30z`, "#6b4c46") +
      box(x, 232 - height, 96, height, wall) +
      down(house, 244 - height, 180, 34, (y, pane) =>
        [x + 12, x + 40, x + 68]
          .map((at) => box(at, y, 17, 23, "#fff", 1) + box(at + 2, y + 2, 13, 19, pick(pane, ...WINDOWS)))
          .join(""),
      ) +
      box(x + 38, 200, 20, 32, "#3f5b52", 2)
    );
  });
  return (
    sky(random) +
    houses +
    backdrop("road", "#a7a39b", "#7f7b75", 232, BOTTOM) +
    box(LEFT, 232, RIGHT - LEFT, 12, "#d6d1c6") +
    across(view, 130, (x, chance) =>
      tree(x + chance() * 30, 244, 46, pick(chance, "#6ca368", "#8bb85f", "#dba24a")),
    ) +
    across(view, 70, (x) => box(x, 288, 36, 5, "#f4f1ea", 2))
  );
};

const DISHES = [
  (x: number, y: number) =>
    circle(x, y, 34, "#fffdf8") +
    circle(x, y, 24, "#ee9a3c") +
    line(`M${x - 10} ${y}q8 -10 18 -2`, "#fff2d6", 3) +
    circle(x + 8, y + 8, 3, "#4e8d4f") +
    circle(x - 9, y + 9, 3, "#4e8d4f"),
  (x: number, y: number) =>
    circle(x, y, 34, "#fffdf8") +
    [0, 1, 2, 3, 4, 5]
      .map((i) => circle(x + Math.cos(i) * 13, y + Math.sin(i) * 13, 9, i % 2 ? "#d9483b" : "#76b06c"))
      .join(""),
  (x: number, y: number) =>
    ellipse(x, y, 36, 22, "#c98d4e") +
    line(`M${x - 18} ${y - 7}l8 14M${x - 4} ${y - 9}l8 16M${x + 10} ${y - 8}l8 14`, "#f0cf98", 4),
  (x: number, y: number) =>
    circle(x, y, 18, "#5c86a8") +
    circle(x, y, 13, "#4a2f22") +
    line(`M${x + 18} ${y}q10 2 6 10`, "#5c86a8", 4),
] as const;

const table: Scene = (random, view) => {
  const wood = pick(random, "#d9b48a", "#cfa177", "#e2c49d");
  return (
    box(LEFT, TOP, RIGHT - LEFT, BOTTOM - TOP, wood) +
    down(view, TOP, BOTTOM, 50, (y) => line(`M${LEFT} ${y}H${RIGHT}`, "#000", 1.5, ' opacity=".12"')) +
    down(view, -660, 960, 90, (y, _, row) =>
      across(
        row,
        100,
        (left, chance) => {
          // Chance moves a plate by less than 14 each way. Neighbours in a row stay more than 86
          // apart and rows more than 76, while a dish is at most 72 wide and 68 high, so none
          // overlap.
          const x = left + chance() * 14;
          const top = y + chance() * 14;
          return ellipse(x + 3, top + 6, 34, 30, "#000", ' opacity=".1"') + pick(chance, ...DISHES)(x, top);
        },
        LEFT + (y % 180 === 60 ? 50 : 0),
      ),
    )
  );
};

const sapling: Scene = (random, view) =>
  sky(random) +
  across(view, 60, (x, chance) =>
    tree(x + chance() * 30, 182, 34 + chance() * 16, pick(chance, "#7fb37a", "#6aa26c")),
  ) +
  backdrop("lawn", "#93c882", "#629f5c", 176, BOTTOM) +
  ellipse(200, 250, 100, 24, "#6f4a31") +
  ellipse(200, 244, 80, 16, "#8a5f41") +
  line("M200 246q-4 -60 2 -130M200 190q-22 -12 -34 -34M201 170q22 -8 32 -30", "#7a5a3c", 7) +
  [
    [200, 106],
    [164, 150],
    [236, 134],
    [180, 128],
    [220, 112],
  ]
    .map(([x = 0, y = 0]) => circle(x, y, 20, pick(random, "#6fb05f", "#8cc56f", "#5d9d57")))
    .join("") +
  line("M306 96v104M294 96h24", "#a8743f", 8) +
  shape("M290 196h32v34q-16 26 -32 0z", "#8b98a3");

/** What a picture shows goes by the words in its key. */
const SCENES: [RegExp, Scene][] = [
  [/video|plante|trae/, sapling],
  [/cykel|fire-|loebe|vaerksted/, bicycle],
  [/naboer|hjoerne|klima|news|nyhed|gade/, street],
  [/fest|spisning|middag|seks-[ace]|tre-a/, table],
  [/soe|vand|amager|seks-d|profil/, lake],
  [/have|to-|tre-|seks-|blok/, garden],
];

export function sceneFor(key: string, random: Random, view: View): string {
  // The first match wins, anywhere in the key: tre-a is found under the table before the garden's
  // tre- is tried. Without a match, one number is spent on the choice before the scene draws its
  // own.
  const scene =
    SCENES.find(([words]) => words.test(key))?.[1] ??
    pick(random, garden, lake, street, table, bicycle, sapling);
  return scene(random, view);
}
