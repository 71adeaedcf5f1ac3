/** A page of an outside news site. */
export const ARTICLE_URL = "https://kvarterbladet.example/nye-cykelstier";

/** Two freely shared films on the video site. */
export const VIDEO_A = {
  id: "aqz-KE-bpKQ",
  title: "Big Buck Bunny 60fps 4K - Official Blender Foundation Short Film",
  channel: "Blender",
};
export const VIDEO_A_URL = `https://www.youtube.com/watch?v=${VIDEO_A.id}`;
export const VIDEO_B_URL = "https://youtu.be/eRsGyueVLvQ";

/** The outside app through which the neighbours lend each other rooms and tools. */
export const LENDING_APP = "Fælleslån";
export const LENDING_PAGE = "https://faelleslaan.example/booking/118";
