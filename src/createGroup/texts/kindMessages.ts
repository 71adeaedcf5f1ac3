import { defineMessages } from "@/ui/text/locales";

/**
 * The kinds of group: an example of each, and what to consider for it. A tip has to agree with what its kind proposes
 * for the same topic, which stands in `groupKinds`.
 */
export const kindMessages = defineMessages({
  da: {
    kindVenner: "Venner eller familie",
    kindVennerExamples: "fx familien, vennegruppen eller madklubben",
    kindVennerName: "fx Familien Holm",
    kindVennerAbout: "fx Billeder, fødselsdage og planer for os i familien",
    kindVennerHead: "Til venner og familie",
    kindVennerTipPrivacy: "Vælg Skjult, så det kun er dem, I sender linket til, der kan finde gruppen.",
    kindVennerTipLocation: "Spring roligt placeringen over: I ved jo, hvor I har hinanden.",
    kindVennerTipChat: "En chat er god, når I hurtigt skal finde en dag at ses.",
    kindVennerTipSubGroup: "I kender alle hinanden, så I har næppe brug for undergrupper.",
    kindVennerTipTabs: "Galleriet samler jeres billeder. Lad alle tilføje emojis, så I får jeres egne.",
    kindVennerTipRules:
      "I klarer jer nok uden regler. Skriv med jeres eget navn, og hold opslagene for jer selv.",
    kindVennerTipInvite: "Send linket i den tråd, hvor I plejer at skrive sammen.",

    kindForening: "En forening",
    kindForeningExamples: "fx en boligforening, en idrætsklub eller en forældreforening",
    kindForeningName: "fx AB Solgården",
    kindForeningAbout: "fx Nyt fra bestyrelsen og snak mellem naboerne",
    kindForeningHead: "Til en forening",
    kindForeningTipPrivacy: "Vælg Privat, så alle kan finde foreningen, men kun medlemmer kan læse med.",
    kindForeningTipLocation: "Sæt placeringen, hvor foreningen holder til, så nye medlemmer kan finde den.",
    kindForeningTipChat:
      "Brug opslag i stedet for en chat. De er nemmere at finde igen, når mange skal læse dem.",
    kindForeningTipSubGroup: "Giv bestyrelsen en undergruppe, hvor den kan forberede sine møder.",
    kindForeningTipTabs:
      "Saml vedtægter og referater under Dokumenter, og lad kun gruppeadministrator og ordstyrere lægge dem op.",
    kindForeningTipRules:
      "Begynd med ”Tal pænt, også når I er uenige”. Spørg dem, der vil være medlem: ”Hvad er din tilknytning til foreningen?”",
    kindForeningTipInvite: "Send linket med næste nyhedsbrev, og hæng det op, hvor medlemmerne kommer.",

    kindInteresse: "Et interessefællesskab",
    kindInteresseExamples: "fx en læseklub, vinterbadere eller brætspillere",
    kindInteresseName: "fx Fynske fugle",
    kindInteresseAbout: "fx Her deler vi, hvad vi ser, og tager på ture",
    kindInteresseHead: "Til et interessefællesskab",
    kindInteresseTipPrivacy:
      "Vælg Offentlig uden godkendelse, så andre med samme interesse kan være med straks.",
    kindInteresseTipLocation: "Sæt placeringen, hvor I mødes. Mødes I kun på nettet, så spring den over.",
    kindInteresseTipChat: "En chat er god til at aftale noget med kort varsel.",
    kindInteresseTipSubGroup: "Vent med undergrupper, til I er blevet mange.",
    kindInteresseTipTabs:
      "Begivenheder og Galleri er nok til at begynde med. Lad alle tilføje emojis, så I får jeres egne.",
    kindInteresseTipRules:
      "Med anonyme opslag tør flere spørge. En god første regel er ”Der findes ingen dumme spørgsmål”.",
    kindInteresseTipInvite: "Del linket der, hvor andre med samme interesse allerede mødes.",

    kindBegivenhed: "En begivenhed eller fest",
    kindBegivenhedExamples: "fx en gadefest, et bryllup eller en koncert",
    kindBegivenhedName: "fx Gadefest 2027",
    kindBegivenhedAbout: "fx Program, opgaver og billeder fra årets gadefest",
    kindBegivenhedHead: "Til en begivenhed eller fest",
    kindBegivenhedTipPrivacy: "Vælg Offentlig uden godkendelse, så gæsterne er med ved et enkelt tryk.",
    kindBegivenhedTipLocation: "Sæt placeringen, hvor det foregår, så alle kan finde vej.",
    kindBegivenhedTipChat: "Brug opslag til det praktiske. I en chat med mange gæster drukner det.",
    kindBegivenhedTipSubGroup: "Giv arrangørerne en undergruppe, hvor I kan planlægge uden gæsterne.",
    kindBegivenhedTipTabs:
      "Vis Begivenheder med programmet og Galleri til billederne. Dokumenter kan I undvære.",
    kindBegivenhedTipRules: "Én regel er nok, for eksempel ”Spørg, før du lægger billeder op af andre”.",
    kindBegivenhedTipInvite: "Skriv linket i invitationen, så gæsterne samles her.",

    kindLokal: "Et lokalfællesskab",
    kindLokalExamples: "fx vejen, kvarteret eller landsbyen",
    kindLokalName: "fx Møllekvarteret",
    kindLokalAbout: "fx Her spørger, låner og hjælper vi hinanden",
    kindLokalHead: "Til et lokalfællesskab",
    kindLokalTipPrivacy:
      "Vælg Offentlig med godkendelse. Så kan alle læse med, mens det er folk fra området, der skriver.",
    kindLokalTipLocation: "Sæt placeringen, så naboerne kan finde gruppen på kortet.",
    kindLokalTipChat: "Brug opslag i stedet. En chat med et helt kvarter bliver hurtigt for meget.",
    kindLokalTipSubGroup: "Vent med undergrupper, til der er brug for dem, for eksempel til en festkomité.",
    kindLokalTipTabs: "Vis Begivenheder og Dokumenter, så arbejdsdage og fælles aftaler er nemme at finde.",
    kindLokalTipRules:
      "Begynd med ”Tal pænt” og ”Ingen reklamer”. Spørg dem, der vil være med: ”Hvilken vej bor du på?”",
    kindLokalTipInvite: "Hæng linket op i opgangen eller hos den lokale købmand.",

    kindAndet: "Noget andet",
    kindAndetExamples: "Hvis ingen af de andre passer",
    kindAndetHead: "Godt at vide",
    kindAndetTipPrivacy: "Er du i tvivl, så vælg Privat. Du kan altid ændre det senere.",
    kindAndetTipInvite: "Begynd med nogle få, du kender. De kan tage andre med.",
  },
  en: {
    kindVenner: "Friends or family",
    kindVennerExamples: "e.g. the family, a circle of friends or a supper club",
    kindVennerName: "e.g. The Holm family",
    kindVennerAbout: "e.g. Pictures, birthdays and plans for our family",
    kindVennerHead: "For friends and family",
    kindVennerTipPrivacy: "Choose Hidden, so that only those you send the link to can find the group.",
    kindVennerTipLocation: "Feel free to skip the location: you know where to find each other.",
    kindVennerTipChat: "A chat is good for quickly finding a day to meet.",
    kindVennerTipSubGroup: "You all know each other, so you hardly need subgroups.",
    kindVennerTipTabs: "The gallery collects your pictures. Let everyone add emojis, so you get your own.",
    kindVennerTipRules:
      "You'll probably manage without rules. Write under your own names, and keep posts to yourselves.",
    kindVennerTipInvite: "Send the link in the thread where you usually write to each other.",

    kindForening: "An association",
    kindForeningExamples: "e.g. a housing association, a sports club or a parents' association",
    kindForeningName: "e.g. AB Solgården",
    kindForeningAbout: "e.g. News from the board and talk among neighbours",
    kindForeningHead: "For an association",
    kindForeningTipPrivacy:
      "Choose Private, so everyone can find the association but only members can read along.",
    kindForeningTipLocation:
      "Set the location to where the association is based, so new members can find it.",
    kindForeningTipChat:
      "Use posts instead of a chat. They're easier to find again when many need to read them.",
    kindForeningTipSubGroup: "Give the board a subgroup where it can prepare its meetings.",
    kindForeningTipTabs:
      "Keep articles and minutes under Documents, and let only the group admin and moderators upload them.",
    kindForeningTipRules:
      "Begin with “Keep a good tone, even when you disagree”. Ask those who want to join: “What is your connection to the association?”",
    kindForeningTipInvite: "Send the link with the next newsletter, and put it up where the members come.",

    kindInteresse: "A shared interest",
    kindInteresseExamples: "e.g. a book club, winter bathers or board gamers",
    kindInteresseName: "e.g. Funen birds",
    kindInteresseAbout: "e.g. Here we share what we see and go on trips",
    kindInteresseHead: "For a shared interest",
    kindInteresseTipPrivacy:
      "Choose Public without approval, so others with the same interest can join right away.",
    kindInteresseTipLocation: "Set the location to where you meet. If you only meet online, skip it.",
    kindInteresseTipChat: "A chat is good for arranging something at short notice.",
    kindInteresseTipSubGroup: "Wait with subgroups until there are many of you.",
    kindInteresseTipTabs:
      "Events and Gallery are enough to begin with. Let everyone add emojis, so you get your own.",
    kindInteresseTipRules:
      "With anonymous posts, more people dare to ask. A good first rule is “There are no stupid questions”.",
    kindInteresseTipInvite: "Share the link where others with the same interest already meet.",

    kindBegivenhed: "An event or party",
    kindBegivenhedExamples: "e.g. a street party, a wedding or a concert",
    kindBegivenhedName: "e.g. Street party 2027",
    kindBegivenhedAbout: "e.g. Programme, tasks and pictures from this year's street party",
    kindBegivenhedHead: "For an event or party",
    kindBegivenhedTipPrivacy: "Choose Public without approval, so the guests are in with a single tap.",
    kindBegivenhedTipLocation: "Set the location to where it takes place, so everyone can find their way.",
    kindBegivenhedTipChat: "Use posts for the practical things. They drown in a chat with many guests.",
    kindBegivenhedTipSubGroup: "Give the organisers a subgroup where you can plan without the guests.",
    kindBegivenhedTipTabs:
      "Show Events with the programme, and Gallery for the pictures. You can do without Documents.",
    kindBegivenhedTipRules: "One rule is enough, for example “Ask before you upload pictures of others”.",
    kindBegivenhedTipInvite: "Put the link in the invitation, so the guests gather here.",

    kindLokal: "A local community",
    kindLokalExamples: "e.g. the street, the neighbourhood or the village",
    kindLokalName: "e.g. Møllekvarteret",
    kindLokalAbout: "e.g. Here we ask, borrow and help each other",
    kindLokalHead: "For a local community",
    kindLokalTipPrivacy: "Choose Public with approval. Everyone can read along, while it's locals who write.",
    kindLokalTipLocation: "Set the location, so the neighbours can find the group on the map.",
    kindLokalTipChat: "Use posts instead. A chat with a whole neighbourhood soon becomes too much.",
    kindLokalTipSubGroup: "Wait with subgroups until you need them, for example for a party committee.",
    kindLokalTipTabs: "Show Events and Documents, so work days and shared agreements are easy to find.",
    kindLokalTipRules:
      "Begin with “Keep a good tone” and “No advertising”. Ask those who want to join: “Which street do you live on?”",
    kindLokalTipInvite: "Put the link up in the stairwell or at the local shop.",

    kindAndet: "Something else",
    kindAndetExamples: "If none of the others fits",
    kindAndetHead: "Good to know",
    kindAndetTipPrivacy: "If in doubt, choose Private. You can always change it later.",
    kindAndetTipInvite: "Begin with a few people you know. They can bring others along.",
  },
  kl: {
    kindVenner: "Ikinngutit ilaquttalluunniit",
    kindVennerExamples: "soorlu ilaqutariit, ikinngutigiit nereqatigiittartulluunniit",
    kindVennerName: "soorlu Ilaqutariit Holm",
    kindVennerAbout: "Eqimattaq nassuiaruk",
    kindVennerHead: "Ikinngutinut ilaquttanullu",
    kindVennerTipPrivacy:
      "Isertorneqartoq toqqaruk, taava linkimik nassitasi kisimik eqimattaq nassaarisinnaavaat.",
    kindVennerTipLocation: "Inissiiffik toqqartariaqanngilat: sumiissusersi nalunngilarsi.",
    kindVennerTipChat:
      "Qaqugu naapinnissarsi sukkasuumik isumaqatigiissutigissagussiuk oqaloqatigiinneq naleqquppoq.",
    kindVennerTipSubGroup:
      "Tamassi ilisarisimaqatigiippusi, taamaattumik eqimattanik ataaniittunik pisariaqartitsinngilasi.",
    kindVennerTipTabs:
      "Assisi Assit ataanni katersorneqassapput. Emojinik ilanngussinissaq tamanut akueriuk.",
    kindVennerTipRules:
      "Malittarisassaqanngikkaluarussi ajussanngilaq. Atersi atorlugu allagitsi, allagarsiussasilu allanut takutinnagit.",
    kindVennerTipInvite: "Linki allaqatigiittarfissinni nassiuguk.",

    kindForening: "Peqatigiiffik",
    kindForeningExamples: "soorlu inissiani, timersornermi angajoqqaanilluunniit peqatigiiffik",
    kindForeningName: "soorlu AB Solgården",
    kindForeningAbout: "Eqimattaq nassuiaruk",
    kindForeningHead: "Peqatigiiffimmut",
    kindForeningTipPrivacy:
      "Matoqqasoq toqqaruk, taava peqatigiiffik tamanit nassaarineqarsinnaavoq, ilaasortalli kisimik atuarsinnaallutik.",
    kindForeningTipLocation:
      "Peqatigiiffiup sumiiffia toqqaruk, ilaasortassat nutaat nassaarisinnaaqqullugu.",
    kindForeningTipChat:
      "Oqaloqatigiinneq pinnagu allagarsiussat atorsigit. Amerlasuunit atuarneqassagunik nassaareqqikkuminarnerupput.",
    kindForeningTipSubGroup:
      "Siulersuisut ataatsimiinnissaminnik piareersaaffissaannik eqimattamik ataaniittumik pilersitsigit.",
    kindForeningTipTabs:
      "Malittarisassat imaqarniliallu Allakkiani katersukkit, eqimattallu aqutsisuanut nakkutilliisunullu kisimi ilanngussineq akueriuk.",
    kindForeningTipRules:
      "“Isumaqatigiinngikkaluaraangassiluunniit torersumik oqaluuseqatigiigitsi” aallaqqaasiutigiuk. Ilaasortanngorusuttut aperikkit: “Peqatigiiffimmut qanoq atassuteqarpit?”",
    kindForeningTipInvite:
      "Linki paasissutissanut tulliuttunut ilanngullugu nassiuguk, ilaasortallu takkuttarfianni nivingaruk.",

    kindInteresse: "Soqutigisaqatigiit",
    kindInteresseExamples: "soorlu atuaqatigiit, ukiukkut nalukkiartartut unammisaqatigiilluunniit",
    kindInteresseName: "soorlu Timmissat",
    kindInteresseAbout: "Eqimattaq nassuiaruk",
    kindInteresseHead: "Soqutigisaqatigiinnut",
    kindInteresseTipPrivacy:
      "Tamanut ammasoq, ilaasortat akuerineqartussaanatik toqqaruk, taava soqutigisaqatisi erniinnaq ilaalersinnaapput.",
    kindInteresseTipLocation:
      "Naapittarfissi toqqaruk. Internettikkut kisimi naapittarussi toqqartariaqanngilarsi.",
    kindInteresseTipChat: "Erniinnaq isumaqatigiissuteqarnissamut oqaloqatigiinneq naleqquppoq.",
    kindInteresseTipSubGroup: "Amerlasuunngornissi tikillugu eqimattat ataaniittut utaqqitikkit.",
    kindInteresseTipTabs:
      "Pisussat Assillu aallartinnermi naammapput. Emojinik ilanngussinissaq tamanut akueriuk.",
    kindInteresseTipRules:
      "Allagarsiussat ateqanngitsut akuerineqarpata amerlanerit aperisinnaassapput. Malittarisassaq siulleq pitsaasoq: “Apeqqutit tamarmik pitsaapput”.",
    kindInteresseTipInvite: "Linki soqutigisaqatissi naapittarfianni siammarteruk.",

    kindBegivenhed: "Pisussaq nalliuttorsiornerluunniit",
    kindBegivenhedExamples: "soorlu aqqusinermi nalliuttorsiorneq, katinneq tusarnaartitsinerluunniit",
    kindBegivenhedName: "soorlu Birkegade 2027",
    kindBegivenhedAbout: "Eqimattaq nassuiaruk",
    kindBegivenhedHead: "Pisussamut nalliuttorsiornermulluunniit",
    kindBegivenhedTipPrivacy:
      "Tamanut ammasoq, ilaasortat akuerineqartussaanatik toqqaruk, taava qaaqqusat ataasiarlutik toorlugu ilaalersinnaapput.",
    kindBegivenhedTipLocation: "Sumi pinissaa toqqaruk, tamarmik nassaarisinnaaqqullugu.",
    kindBegivenhedTipChat:
      "Paasissutissanut allagarsiussat atorsigit. Oqaloqatigiinnermi amerlasuuni tammajasarput.",
    kindBegivenhedTipSubGroup:
      "Aaqqissuisut qaaqqusaqanngitsumik pilersaarusiorfissaannik eqimattamik ataaniittumik pilersitsigit.",
    kindBegivenhedTipTabs: "Pisussat pilersaarutitalik Assillu takutikkit. Allakkiat pisariaqanngillat.",
    kindBegivenhedTipRules:
      "Malittarisassaq ataaseq naammappoq, soorlu “Allat assingi ilanngutinnagit apereqqaarit”.",
    kindBegivenhedTipInvite: "Linki qaaqqusissummut allaguk, qaaqqusat maani katersuuteqqullugit.",

    kindLokal: "Najukkami peqatigiit",
    kindLokalExamples: "soorlu aqqusineq, illoqarfiup immikkoortua nunaqarfilluunniit",
    kindLokalName: "soorlu Møllekvarteret",
    kindLokalAbout: "Eqimattaq nassuiaruk",
    kindLokalHead: "Najukkami peqatigiinnut",
    kindLokalTipPrivacy:
      "Tamanut ammasoq, ilaasortat akuerineqartussaallutik toqqaruk. Taava tamarmik atuarsinnaapput, najugaqartulli allattassapput.",
    kindLokalTipLocation: "Inissiiffik toqqaruk, sanilit eqimattaq nunap assingani nassaarisinnaaqqullugu.",
    kindLokalTipChat: "Allagarsiussat atorsigit. Amerlasuuni oqaloqatigiinneq annertuallaalertarpoq.",
    kindLokalTipSubGroup:
      "Eqimattat ataaniittut pisariaqalernissaat utaqqiuk, soorlu nalliuttorsiornermik aaqqissuisunut.",
    kindLokalTipTabs:
      "Pisussat Allakkiallu takutikkit, suliaqarfissat isumaqatigiissutillu nassaariuminaqqullugit.",
    kindLokalTipRules:
      "“Torersumik oqaluuseqatigiigitsi” aamma “Ussassaarutinik ilanngussisoqassanngilaq” aallaqqaasiutigikkit. Ilaasortanngorusuttut aperikkit: “Aqqusineq suna najugaqarfigaajuk?”",
    kindLokalTipInvite: "Linki majuartarfimmi pisiniarfimmiluunniit nivingaruk.",

    kindAndet: "Alla",
    kindAndetExamples: "Allat naleqqutinngippata",
    kindAndetHead: "Ilisimallugu pitsaasoq",
    kindAndetTipPrivacy: "Qularuit Matoqqasoq toqqaruk. Kingusinnerusukkut allanngortissinnaajuarpat.",
    kindAndetTipInvite: "Ilisarisimasatit ikittuinnaat aallartiffigikkit. Allanik ilaalersitsisinnaapput.",
  },
});
