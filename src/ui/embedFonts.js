const { copyFile, mkdir } = require("node:fs/promises");
const path = require("node:path");
const { withDangerousMod } = require("expo/config-plugins");

const inter = (file) => `@expo-google-fonts/inter/${file}/Inter_${file}.ttf`;

/** The faces by the names under which texts ask for them. */
const FACES = {
  "Inter-ExtraLight": inter("200ExtraLight"),
  "Inter-Light": inter("300Light"),
  "Inter-Regular": inter("400Regular"),
  "Inter-Medium": inter("500Medium"),
  "Inter-SemiBold": inter("600SemiBold"),
  "Inter-Bold": inter("700Bold"),
  "Inter-ExtraLightItalic": inter("200ExtraLight_Italic"),
  "Inter-LightItalic": inter("300Light_Italic"),
  "Inter-Italic": inter("400Regular_Italic"),
  "Inter-MediumItalic": inter("500Medium_Italic"),
  "Inter-SemiBoldItalic": inter("600SemiBold_Italic"),
  "Inter-BoldItalic": inter("700Bold_Italic"),
  "Neureal-Regular": "@expo-google-fonts/fredoka/500Medium/Fredoka_500Medium.ttf",
  // Icons are there with the first frame, too.
  ionicons: "@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/Ionicons.ttf",
  feather: "@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/Feather.ttf",
};

/**
 * Config plugin that builds the faces into the Android app. In this folder Android finds a face by its file's name and
 * reads it when a text first needs it; expo-font's own plugin would have the app read all of them as it starts.
 */
module.exports = (config) =>
  withDangerousMod(config, [
    "android",
    async (project) => {
      const folder = path.join(project.modRequest.platformProjectRoot, "app/src/main/assets/fonts");
      await mkdir(folder, { recursive: true });
      const copies = Object.entries(FACES).map(([name, file]) =>
        copyFile(require.resolve(file), path.join(folder, `${name}.ttf`)),
      );
      await Promise.all(copies);
      return project;
    },
  ]);
