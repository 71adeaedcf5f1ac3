/*
 * Checks the crop arithmetic with a 2:1 frame and two pictures, one of the same shape and one
 * square. The table tries the clamping and the cut on the same positions; the second test goes
 * through scale, movement and the limits of the zoom.
 */
import { clampOffset, coverScale, cropRect, movedBy } from "./cropMaths";

const FRAME = { width: 328, height: 164 };
const WIDE = { width: 2000, height: 1000 };
const SQUARE = { width: 1000, height: 1000 };

// At zoom 2 the wide picture is 656 points across, so x may reach (656 − 328) / 2 = 164; the cut
// then starts at 500 − 164 / 0.328 = 0.
test.each([
  [WIDE, { zoom: 1, x: 0, y: 0 }, [0, 0, 2000, 1000]],
  [WIDE, { zoom: 2, x: 0, y: 0 }, [500, 250, 1000, 500]],
  [WIDE, { zoom: 2, x: 164, y: 0 }, [0, 250, 1000, 500]],
  [SQUARE, { zoom: 1, x: 0, y: 82 }, [0, 0, 1000, 500]],
  [SQUARE, { zoom: 1, x: 0, y: -82 }, [0, 500, 1000, 500]],
])("of %j at %j the frame shows %j", (picture, at, [originX, originY, width, height]) => {
  // The table's positions lie within their limits or right at them, so clamping must change
  // nothing.
  expect(clampOffset(picture, FRAME, at)).toEqual({ x: at.x, y: at.y });
  expect(cropRect(picture, FRAME, at)).toEqual({ originX, originY, width, height });
});

test("the picture always covers the frame", () => {
  expect(coverScale(SQUARE, FRAME)).toBeCloseTo(0.328);
  expect(movedBy(SQUARE, FRAME, { zoom: 1, x: 0, y: 0 }, { dx: 50, dy: 500 })).toEqual({
    zoom: 1,
    x: 0,
    y: 82,
  });
  expect(movedBy(WIDE, FRAME, { zoom: 4.5, x: 0, y: 0 }, { factor: 1.25 }).zoom).toBe(5);
  // Zooming out pulls it back.
  expect(movedBy(WIDE, FRAME, { zoom: 2, x: 164, y: 82 }, { factor: 0.1 })).toEqual({ zoom: 1, x: 0, y: 0 });
});
