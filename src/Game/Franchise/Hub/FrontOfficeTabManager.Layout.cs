/*
 * Lays out the front office page as two rows of three cards, each of which opens a window when
 * pressed. BuildLayout places the cards, and the smaller Build methods fill them at once and keep
 * the elements whose content changes in fields. Those start blank, and SetAllCards fills them
 * later, so it can only run after BuildLayout. Sum draws one line of the finances card and holds
 * its own elements.
 */
namespace OrvoFootball;

public partial class FrontOfficeTabManager {
    public Element coachingStaff_Btn, draft_Btn, scouting_Btn, practice_Btn, finances_Btn, facilities_Btn;
    Element unsignedCoaches_Txt, vacantPosts_Txt, headCoach_Img, intensityValue_Txt, scoutingPoints_Txt, stadium_Img,
        bookYear_Txt;
    SpotsDisplay positionsFilled;
    PracticeDial practiceIntensity;
    PlayerDisplay_Rating bestAvailablePlayer, bestFitPlayer;
    Sum revenue, expenses, profit;

    protected internal override void BuildLayout(Layout ui) {
        // The handlers read Franchise when the card is pressed, not when it is built, so they
        // reach whichever franchise is open then. The name of the field passed as element also
        // becomes the name of the card, so renaming the field changes both.
        BuildCard(ui, out coachingStaff_Btn, "Coaching staff", new(48, Top), new(384, UpperHeight),
            () => Franchise.coachingStaffManager.ShowWindow(), BuildStaff);
        BuildCard(ui, out draft_Btn, "Draft", new(448, Top), new(484, UpperHeight),
            () => Franchise.ShowDraftWindow(), BuildDraft);
        BuildNumberCard(ui, out scouting_Btn, out scoutingPoints_Txt, "Scouting", "Points to spend",
            left: 948, width: 284, () => Franchise.scoutingManager.ShowWindow(), Top, UpperHeight);
        BuildCard(ui, out practice_Btn, "Practice", new(48, LowerTop), new(284, LowerHeight),
            () => Franchise.practiceStrategyManager.ShowWindow(), BuildPractice);
        BuildCard(ui, out finances_Btn, "Finances", new(348, LowerTop), new(484, LowerHeight),
            () => Franchise.financialReportsManager.ShowWindow(), BuildFinances);
        // The caption is empty because BuildFacilities writes its own on top of the picture.
        BuildCard(ui, out facilities_Btn, "", new(848, LowerTop), new(384, LowerHeight),
            () => Franchise.facilitiesManager.ShowWindow(), BuildFacilities);
    }

    void BuildStaff(Layout card) {
        positionsFilled = new(card, new(20, 52), 200);
        card.Text("Positions filled", "t15").At(20, 168).Colored(Theme.Dim);
        card.Text(out unsignedCoaches_Txt, "", "b14").At(20, 192).Wide(344).Colored(Theme.Soft);
        card.Text(out vacantPosts_Txt, "", "b14").At(20, 212).Wide(344).Colored(Theme.Warn);
        // SetAllCards colors and hides the box itself, but reaches the portrait as
        // headCoach_Img[0], so the picture must stay the first child.
        card.Box(out headCoach_Img, Theme.Panel, face => face.Picture(null).Sized(132, 132))
            .At(232, 44).Sized(132, 132);
    }

    void BuildDraft(Layout card) {
        // Two displays of 214 with a gap of 16 fill the card between margins of 20: 20 + 214 + 16
        // + 214 + 20 = 484.
        bestAvailablePlayer = new(card, new(20, 40), 214);
        bestFitPlayer = new(card, new(250, 40), 214);
    }

    void BuildPractice(Layout card) {
        // A dial of 220 at 32 stands in the middle of the card's 284.
        practiceIntensity = new(card, 220);
        practiceIntensity.Element.At(32, 60);
        card.Text(out intensityValue_Txt, "", "t28").At(0, 204).Wide(284).Aligned(Align.Middle);
    }

    void BuildFinances(Layout card) {
        card.Text(out bookYear_Txt, "", "caption").At(264, 12).Wide(200).Aligned(Align.End).Colored(Theme.Dim);
        revenue = new(card, 52, "Revenue", Theme.Blue);
        expenses = new(card, 116, "Expenses", Theme.Sky);
        profit = new(card, 180, "Profit", Theme.Good);
    }

    void BuildFacilities(Layout card) {
        var night = Theme.Night;
        // The order matters: the picture lies at the bottom, the two plates darken its upper and
        // lower edge, and the texts come last, where the plates are dark enough to read them.
        card.Picture(out stadium_Img, null).At(0, 2).Sized(384, 254).Fit = PictureFit.Fill;
        card.Box(new Plate(night.WithAlpha(0.92f)) { FillTo = night.WithAlpha(0) }).At(0, 2).Sized(384, 100);
        card.Box(new Plate(night.WithAlpha(0)) { FillTo = night.WithAlpha(0.85f) }).At(0, 120).Sized(384, 136);
        card.Text("Facilities", "caption").At(20, 12).Colored(Theme.Sky);
        card.Text("Repair and build", "t22").At(20, 204);
    }

    /// <summary>A sum of money with its bar.</summary>
    sealed class Sum {
        readonly Element value_Txt, bar;

        internal Sum(Layout card, float top, string name, Color color) {
            card.Text(name, "t18").At(20, top).Colored(Theme.Soft);
            card.Text(out value_Txt, "", "t28").At(264, top - 4).Wide(200).Aligned(Align.End);
            card.Gauge(out bar, 0, color).At(23, top + 32).Sized(438, 8);
        }

        /// <summary>
        /// Takes the share as a part of the full bar, from 0 to 1. White colors only the text and
        /// leaves the bar in the color from the constructor, so revenue stays blue; any other color
        /// goes to both, as with a loss.
        /// </summary>
        internal void Show(long amount, float share, Color color) {
            if (color != Theme.White) bar.Filled(color);
            // The display method gets an int, so larger sums stop at its limit: 3,000,000,000 is
            // shown as 2,147,483,647.
            int dollars = (int)Math.Clamp(amount, int.MinValue, int.MaxValue);
            value_Txt.Text = ContractCalculator.GetCurrencyDisplay_Short(dollars);
            value_Txt.Color = color;
            bar.Fill = share;
        }
    }
}
