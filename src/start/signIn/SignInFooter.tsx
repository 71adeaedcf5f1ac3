/*
 * Shows a sentence with two links to the site, and a link to the privacy policy below it. All
 * three open through `openPage`, which swallows a failure, so a tap here can't raise an error on
 * the sign-in screen.
 */
import { StyleSheet } from "react-native";
import { textLink } from "@/platform/spoken/textLink";
import { KAVRO_URL, SITE_URL } from "@/session/config";
import { loginMessages } from "@/start/loginMessages";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useSignInColours } from "./colours";
import { LinkText } from "./LinkText";
import { openPage } from "./openPage";

/** For those who don't know the service yet. */
export function SignInFooter() {
  const t = useT(loginMessages);
  const colours = useSignInColours();
  // Takes the address first and returns a function of the label, so that the translation decides
  // what each link says and where it stands. The address is also the key: two links in one
  // sentence need different ones.
  const linkTo = (url: string) => (label: string) => (
    <Text key={url} style={[styles.link, { color: colours.link }]} {...textLink(url, () => openPage(url))}>
      {label}
    </Text>
  );
  return (
    <>
      <Text style={[styles.text, { color: colours.subtle }]}>
        {t.footer(linkTo(`${SITE_URL}/`), linkTo(`${SITE_URL}/tilmeld/`))}
      </Text>
      <LinkText
        label={t.privacyPolicy}
        role="link"
        onPress={() => openPage(`${KAVRO_URL}/privatlivspolitik`)}
        style={[styles.privacy, { color: colours.subtle }]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 20, marginTop: 24 },
  link: { fontWeight: "500" },
  privacy: { fontSize: 12, lineHeight: 16, fontWeight: "300", marginTop: 12 },
});
