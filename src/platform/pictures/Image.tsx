export { LastingImage as Image } from "./LastingImage";
