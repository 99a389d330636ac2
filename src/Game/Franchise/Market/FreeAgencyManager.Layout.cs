namespace OrvoFootball;

public partial class FreeAgencyManager {
    const int BestAttributesShown = 4;
    const float CardWidth = 368, InnerWidth = 328;

    internal Element offer_Btn, offerContract_Btn;
    internal OfferPanel offerPanel;
    internal PlayerTable players;
    Element title_Txt, result_Txt, availableFunds_Txt, contractSection, card, listPart, contractPart, rivals_Txt;
    Notice result;
    PlayerHead activePlayerHead;
    RatingSheet ratings;
    readonly RatingBar[] bestAttributes = new RatingBar[BestAttributesShown];
    internal readonly (Element Box, Element Logo, Element Name)[] teams = new (Element, Element, Element)[TeamsNamed];

    protected override void BuildLayout(Layout ui) {
        var page = ui.Page(out title_Txt, out result_Txt, "Free agency");
        result = new(MessageSeconds, result_Txt);
        page.Values(values => {
            players = new(ui, values, 12, FindPlayersAt, ShowActivePlayer, ShowContractSection);
            values.LabeledValue(out availableFunds_Txt, "Available funds");
        });
        ui.Card(out contractSection, "Ratings", _ => { }).At(48, 104).Sized(784, 544);
        ratings = new(new(contractSection), isOverallWide: true);
        page.Side(out card, "", inside => {
            activePlayerHead = new(inside);
            inside.Place(out listPart, new(0, 0), new(CardWidth, 544), BuildList);
            inside.Place(out contractPart, new(0, 0), new(CardWidth, 544), BuildContract);
        });
    }

    void BuildList(Layout part) {
        part.Text("Best at", "label").Colored(Theme.Dim).At(20, 188);
        for (int i = 0; i < BestAttributesShown; i++)
            bestAttributes[i] = new(part, new(20, 216 + i * 56), new(InnerWidth, 48));
        part.Actions(can => can.Button(out offer_Btn, "Make an offer", ShowContractSection));
    }

    void BuildContract(Layout part) {
        part.Text("Wanted by", "label").Colored(Theme.Dim).At(20, 168);
        part.Row(row => {
            for (int i = 0; i < TeamsNamed; i++) {
                Element logo = null!;
                Element name = null!;
                var box = row.Row(place => {
                    place.Picture(out logo, null).Sized(28, 28);
                    place.Text(out name, "", "h18");
                }).Gap(6).Items(Align.Middle, Align.Middle).On(new Plate(Theme.White.WithAlpha(0.05f)))
                    .High(34).Share();
                teams[i] = (box, logo, name);
            }
        }).Gap(8).At(20, 189).Sized(InnerWidth, 34);
        part.Text(out rivals_Txt, "", "s13").Colored(Theme.Soft).Sized(InnerWidth, 36);
        part.Place(new(20, 268), new(InnerWidth, 190),
            panel => offerPanel = new(panel, rowHeight: 60, mostYears: 7, MessageSeconds, "h32"));
        offerPanel.Message.Styled("s13");
        part.Actions(can => can.Button(out offerContract_Btn, "Offer contract", OfferContract));
        offerPanel.OfferButton = offerContract_Btn;
    }
}
