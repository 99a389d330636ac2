namespace OrvoFootball;

public partial class ScoreclockManager {
    const float Width = 820, TeamWidth = 348, Height = 56, FactHeight = 34, FactsTop = 60, Gap = 3;
    static readonly Shadow BarShadow = new(6, 10, 0.45f);

    ClockSide home, away;
    Element gameClock_Txt, quarter_Txt;

    protected override void BuildLayout(Layout ui) {
        Root.FadesByParts = true;
        // Darkens the stands behind the clock a little.
        ui.Box(new Plate(Theme.Bar.WithAlpha(0.55f)) { FillTo = Theme.Bar.WithAlpha(0) }).Sized(Theme.Screen.X, 150);
        ui.Place(new((Theme.Screen.X - Width) / 2, 20), new(Width, Height), clock => {
            away = new(clock, isHome: false);
            home = new(clock, isHome: true);
            clock.Box(new Plate(Theme.Night) { IsSlanted = true }, time => {
                time.Text(out gameClock_Txt, "", "h28#").At(0, 3).Sized(138, 32).Aligned(Align.Middle);
                time.Text(out quarter_Txt, "", "c15")
                    .At(0, 34).Sized(138, 18)
                    .Aligned(Align.Middle).Colored(Theme.Soft);
            }).At((Width - 138) / 2, 0).Sized(138, Height);
        });
    }

    /// <summary>
    /// One team's part of the clock: its bar, and below it the ball's spot and the down if the team is on offense.
    /// </summary>
    sealed class ClockSide {
        internal readonly Element Bar, Logo_Img, Team_Txt, Score_Txt, Timeouts, Possession;
        internal readonly Element Personnel_Txt, PlayClock_Txt;
        internal readonly Element Situation, Arrow_Img, Yardline_Txt, DownAndDistance_Txt;
        internal readonly Notice Timeout, Penalty, ScorePopup;

        internal ClockSide(Layout clock, bool isHome) {
            // The home side is a mirror image of the other, but its texts still read from left to right.
            float From(float inner, float width) => isHome ? TeamWidth - inner - width : inner;
            var outer = isHome ? Align.End : Align.Start;

            // Notices slide out from under the bar, so they must be created, and drawn, before it.
            var under = new Layout(clock.Column(_ => { })
                .Gap(Gap).Items(Align.Start, outer)
                .At(isHome ? Width - TeamWidth - 15 : -15, FactsTop).Wide(TeamWidth));
            var facts = new Layout(under.Row(_ => { }).Gap(Gap));
            // The notice is beside the down, because the play-calling screen would cover it below.
            Timeout = new(facts, "TIMEOUT", width: 116);
            // The personnel isn't part of the row with the down, because a try shows its personnel, but no down.
            AddFact(facts, out Personnel_Txt, Theme.Night, Theme.Soft, "c16");
            var situation = new Layout(facts.Row(out Situation, _ => { }).Gap(Gap));
            var spot = new Layout(situation.Row(_ => { })
                .Gap(2).Padded(15, 0)
                .On(new Plate(Theme.Night) { IsSlanted = true }));
            spot.Icon(out Arrow_Img, Icon.Up, 16);
            spot.Text(out Yardline_Txt, "", "h21").High(FactHeight);
            AddFact(situation, out DownAndDistance_Txt, Theme.White, Theme.Night, "n21");
            AddFact(facts, out PlayClock_Txt, Theme.Warn, Theme.Night, "n21#");
            Penalty = new(under, "FLAG", Theme.Warn);
            ScorePopup = new(under, "");

            var bar = new Layout(clock.Box(out Bar, Theme.Card)
                .At(isHome ? Width - TeamWidth : 0, 0).Sized(TeamWidth, Height));
            bar.Picture(out Logo_Img, null).At(From(22, 48), 4).Sized(48, 48);
            bar.Text(out Team_Txt, "", "h30").At(From(84, 76), 0).Sized(76, 46).Aligned(outer);
            bar.Pips(out Timeouts, 3, 20, 5).At(From(86, 72), 43);
            bar.Icon(out Possession, Icon.Ball, 20).At(From(164, 20), 18);
            bar.Text(out Score_Txt, "", "h44#")
                .At(From(TeamWidth - 14 - 72, 72), 0).Sized(72, Height)
                .Aligned(Align.Middle);
        }

        static void AddFact(Layout row, out Element fact, Color background, Color ink, string style) =>
            row.Text(out fact, "", style, "fact")
                .Inside(18).High(FactHeight)
                .Colored(ink).On(new Plate(background) { IsSlanted = true });

        internal void ShowTeam(TeamData team, Color color) {
            var (background, ink) = Theme.TextOn(color);
            var plate = new Plate(Color.Lerp(background, Theme.White, 0.12f)) {
                FillTo = Color.Lerp(background, Color.Black, 0.18f),
                IsSlanted = true
            };
            Bar.On(plate with { Shadow = BarShadow });
            foreach (var text in (Element[])[Team_Txt, Score_Txt, Possession, Timeouts]) text.Color = ink;
            Timeout.SetColors(plate, ink);
            ScorePopup.SetColors(plate, ink);
            Logo_Img.Picture = team.GetMediumLogo();
            Team_Txt.Text = team.GetAbbreviation();
        }
    }

    /// <summary>A banner that slides out from under the clock.</summary>
    sealed class Notice {
        const float SlideSeconds = 0.15f;
        static readonly Vector2 HiddenPosition = new(24 * Theme.Slant, -24);

        readonly Element slot, banner;

        internal Notice(Layout under, string text, Color? background = null, float width = TeamWidth) {
            slot = under.Place(default, new(width, FactHeight), _ => { });
            new Layout(slot).Text(out banner, text, "h21").Sized(width, FactHeight).Aligned(Align.Middle);
            SetColors(new Plate(background ?? Theme.Night) { IsSlanted = true }, Theme.Night);
            slot.Close(0);
        }

        internal string Text { set => banner.Text = value; }

        internal void SetColors(Plate plate, Color ink) => banner.On(plate).Colored(ink);

        internal void Show() {
            slot.Open(SlideSeconds, realTime: false);
            banner.Position = HiddenPosition;
            banner.Move(default, SlideSeconds);
        }

        internal void Hide() {
            if (slot.IsOpen) slot.Close(SlideSeconds, realTime: false);
        }
    }
}
