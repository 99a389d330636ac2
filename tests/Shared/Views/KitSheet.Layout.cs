/*
 * Draws one fixed page of 1280 by 720 that shows the widgets side by side in their states.
 * BuildLayout runs one method per section, and each places its elements at absolute coordinates,
 * so a section that grows must be checked against its neighbors by hand. InState puts an element
 * into a numbered state, and Caption writes the section titles. The callbacks given to the widgets
 * do nothing, so the values on the page are the ones set here.
 */
namespace OrvoFootball;

public partial class KitSheet {
    /// <summary>
    /// The index is the state number that InState and the loops use: 0 normal, 1 highlighted, 2
    /// pressed, 3 disabled. Reordering the names would mislabel the columns in Buttons.
    /// </summary>
    static readonly string[] States = ["Normal", "Highlighted", "Pressed", "Disabled"];

    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        Buttons(ui);
        Rows(ui);
        Controls(ui);
        Values(ui);
        Windows(ui);
        Bar(ui);
    }

    /// <summary>
    /// The text lands two units above the given y: the caption that passes 14 in Buttons sits at
    /// 12, level with the state names beside it.
    /// </summary>
    static Element Caption(Layout ui, string text, float x, float y) =>
        ui.Text(text, "label").At(x, y - 2).Colored(Theme.Sky);

    /// <summary>Puts an element into one of the <see cref="States"/>.</summary>
    static Element InState(int state, Element element) {
        // The mark is written only for state 1 and otherwise left as it was, while the two flags
        // below are set on each call.
        if (state == 1) element.Mark = Mark.Forced;
        element.IsHeldDown = state == 2;
        element.IsInteractable = state != 3;
        return element;
    }

    static void Buttons(Layout ui) {
        Caption(ui, "Buttons", 24, 14);
        for (int state = 0; state < States.Length; state++) {
            // Columns are 144 apart and buttons 136 wide, which leaves gaps of 8. The last column
            // ends at 656, clear of the next section at 676.
            float x = 88 + state * 144;
            ui.Text(States[state], "label").At(x, 12).Colored(Theme.Dim);
            // The animator is created after the button has its place, size and style. Rows are 46
            // apart, so style 5 starts at 38 + 5 * 46 = 268 and ends at 304, above the caption of
            // the list.
            void Button(int style, Element button, Func<Element, ButtonAnimator_Base> animate) {
                var animator = animate(button.At(x, 38 + style * 46).Sized(136, 36).Inside(12).Styled("legend"));
                // The highlighted sample is switched on through the animator instead of a mark;
                // the other three states go through InState.
                if (state == 1) animator.SetToHighlightedState(true);
                else InState(state, button);
            }
            Button(0, ui.Button("Play", () => { }).Hinted(Hint.Press, onlyWhenLit: true),
                b => new ButtonAnimator_Style1(b));
            Button(1, ui.Button("Roster", () => { }).Iconed(Icon.Ball).Hinted(Hint.Press, onlyWhenLit: true),
                b => new ButtonAnimator_Style2(b));
            Button(2, ui.Stepper(out _, "3-4", () => { }, () => { }), b => new ButtonAnimator_Style3(b));
            Button(3, ui.Stepper(out _, "Clear", () => { }, () => { }), b => new ButtonAnimator_Style4(b));
            Button(4, ui.Button("Awards", () => { }).Aligned(Align.Middle), b => new ButtonAnimator_Style5(b));
            Button(5, ui.Button("Logo", () => { }).Iconed(Icon.Ball), b => new ButtonAnimator_Style6(b));
        }
        for (int style = 0; style < 6; style++)
            ui.Text($"Style {style + 1}", "label").At(24, 46 + style * 46).Colored(Theme.Dim);
    }

    static void Rows(Layout ui) {
        Caption(ui, "List row", 24, 320);
        // The position of a note is its row number. The switch and the check for row 5 below
        // depend on this order.
        string[] notes = [
            "Normal, even row", "Normal, odd row", "The user's team", "Highlighted", "Picked, waits for a second",
            "Cannot be chosen",
        ];
        static Column<int> Grade(string text) => new("", 60, _ => text) { Style = "c16" };
        ui.Table(out Table<int> table, 628, 30, notes.Length, [
            new("", 168, _ => "Osmar Pell", Align.Start) { Color = Theme.White, Style = "c16" },
            Grade("WR"),
            Grade("B+"),
            Grade("A"),
            Grade("C"),
            new("", 0, i => notes[i], Align.End) { Color = Theme.Dim, Style = "t15" },
        ], row => i => {
            // The default writes Mark.None, so filling a row again with another number clears its
            // old mark. Rows 0 and 1 both get it, so any difference between them comes from the
            // table itself.
            row.Into.Mark = i switch {
                2 => Mark.Own,
                3 => Mark.Forced,
                4 => Mark.Picked,
                _ => Mark.None,
            };
            row.Into.IsInteractable = i != 5;
        }).At(24, 340);
        // The items are the numbers 0 to 5, because the last column uses an item as an index into
        // the notes; a higher number would throw.
        table.Show([.. Enumerable.Range(0, notes.Length)]);
    }

    static void Controls(Layout ui) {
        Caption(ui, "Tab bar", 676, 14);
        ui.Tabs(out _, tabs => {
            tabs.Tab(out _, "Game", () => { });
            tabs.Tab(out var stats, "Stats", () => { });
            stats.Mark = Mark.Forced;
            tabs.Tab(out _, "Settings", () => { });
            tabs.Tab(out var data, "Data", () => { });
            data.IsInteractable = false;
        }).At(676, 30);

        Caption(ui, "Slider", 676, 84);
        Caption(ui, "Toggle", 972, 84);
        Caption(ui, "Stepper", 1128, 84);
        for (int state = 0; state < States.Length; state++) {
            if (state == 2) continue;
            // The pressed state is skipped, and Math.Min closes its gap: states 0, 1 and 3 land at
            // 104, 148 and 192.
            float y = 104 + Math.Min(state, 2) * 44;
            InState(state, ui.Box(Theme.None, row => {
                row.Slider(out var slider, 0, 100, _ => { }).At(16, 6).Sized(168, 24);
                slider.Value = 60;
                row.Text("60", "t18").At(204, 6);
            }).WithLook(Theme.BareButton).At(676, y).Sized(272, 36));
            InState(state, ui.Box(Theme.None, row => {
                row.Toggle(out var toggle, () => { }).At(12, 4);
                // The normal row shows 0 and the other two show 1, so both values can be seen.
                toggle.Value = state == 0 ? 0 : 1;
            }).WithLook(Theme.BareButton).At(964, y).Sized(136, 36));
            InState(state, ui.Stepper(out _, "Pro", () => { }, () => { }).At(1128, y));
        }
    }

    static void Values(Layout ui) {
        Caption(ui, "Rating badge", 676, 240);
        ui.Row(badges => {
            (string, int)[] ratings = [("A+", 5), ("A", 5), ("B+", 4), ("C+", 3), ("C", 2), ("F", 1)];
            // The number comes with the grade and is not worked out from it: A+ and A share 5, but
            // C+ and C have 3 and 2.
            foreach (var (grade, rating) in ratings) badges.Badge(grade, rating);
        }).Gap(8).At(680, 262);
        Caption(ui, "Gauges", 676, 304);
        ui.Gauge(0.72f).At(680, 330);
        ui.Gauge(0.86f, Theme.Ratings[3]).At(680, 350);
        ui.Ring(out _, 0.625f, ".625").At(886, 302);
        Caption(ui, "Card: normal, focus", 988, 240);
        // The counter is both position and state, so the second card, from 1127 to 1253, is the
        // highlighted one.
        for (int i = 0; i < 2; i++) {
            var card = ui.Card("", c => {
                c.Text("Wins", "label").At(12, 10).Colored(Theme.Sky);
                c.Text("6-1", "h40").At(12, 60);
            }).At(988 + i * 139, 264).Sized(126, 108).WithLook(Theme.CardButton);
            InState(i, card);
        }

        Caption(ui, "On-screen keyboard", 676, 396);
        foreach (var (row, letters) in (ReadOnlySpan<(int, string)>)[(0, "QWERTYUIO"), (1, "ASDFGHJKL")]) {
            for (int i = 0; i < letters.Length; i++) {
                var key = ui.Button(letters[i..(i + 1)], () => { }).WithLook(Theme.Key).Aligned(Align.Middle).Inside(0)
                    .At(676 + i * 33, 418 + row * 34).Sized(30, 30).Styled("h18");
                key.Mark = letters[i] switch {
                    'R' => Mark.Forced,
                    'U' => Mark.Picked,
                    _ => Mark.None,
                };
                key.IsInteractable = letters[i] != 'K';
            }
        }
        // Four keys in steps of 66 put the last one at 874. Its width of 96 takes it to 970, where
        // the letter rows end too.
        float x = 676;
        foreach (string word in (string[])["Space", "Delete", "Cancel", "Accept"]) {
            bool isLast = word == "Accept";
            var key = ui.Button(word, () => { }).WithLook(Theme.Key).Aligned(Align.Middle).Inside(0)
                .At(x, 486).Sized(isLast ? 96 : 63, 30).Styled("h15");
            if (isLast) key.Mark = Mark.Picked;
            x += 66;
        }

        Caption(ui, "Pop-ups in the score clock", 988, 396);
        ui.Flag("Touchdown!", Color.FromBytes(184, 31, 49), "h24").At(994, 418);
        ui.Flag("Flag", Theme.Warn).At(1169, 418).Colored(Theme.Night);
        ui.Flag("Timeout", Color.FromBytes(0, 114, 125)).At(994, 460);
        ui.Flag("3rd & GL", Theme.White, "n22").At(1110, 460).Colored(Theme.Night);
    }

    /// <summary>
    /// Imitates windows with plain boxes instead of opening real ones. The boxes end at 652, which
    /// leaves 12 units above the bottom bar.
    /// </summary>
    static void Windows(Layout ui) {
        Caption(ui, "Warning window", 24, 532);
        ui.Box(Theme.Dialog, box => {
            box.Text("Some coach contracts have run out. Sign or release these coaches first.", "help")
                .At(20, 20).Wrapped(260);
            InState(1, box.Button("OK", () => { }).Hinted(Hint.Press).Inside(14).At(292, 30).Sized(96, 40));
        }).At(24, 552).Sized(408, 100);
        Caption(ui, "Loading", 448, 532);
        ui.Box(Theme.Dialog, box => {
            box.Text("Simulating matches", "t18").At(16, 18);
            box.Text("72%", "t28").At(16, 44);
            box.Gauge(0.72f).At(18, 82).Sized(168, 8);
        }).At(448, 552).Sized(204, 100);
        Caption(ui, "Confirm", 676, 532);
        ui.Box(Theme.Dialog, box => {
            box.Text("Leave the game?", "t22").At(20, 14);
            InState(1, box.Button("Yes", () => { }).Aligned(Align.Middle).At(20, 48).Sized(112, 40));
            box.Button("No", () => { }).Aligned(Align.Middle).At(148, 48).Sized(112, 40);
        }).At(676, 552).Sized(280, 100);
        Caption(ui, "Player notice", 988, 532);
        ui.Box(Theme.Dialog with { TopLine = Theme.Bad }, box => {
            // The picture is far larger than its frame. The offset picks the part from 124 to 204
            // across and from 13 to 97 down.
            var frame = box.Place(new(12, 12), new(80, 84),
                face => face.Picture(MenuPlayers.LoadPicture("hero")).Sized(310, 310).At(-124, -13));
            // Without clipping, the rest of the picture would spill over the box and its text.
            frame.ClipsChildren = true;
            box.Text("M. Thackeray", "t18").At(108, 18);
            box.Text("Injured: ankle", "t15").At(108, 42).Colored(Theme.Bad);
            box.Text("Out for 2 weeks", "t15").At(108, 64).Colored(Theme.Soft);
        }).At(988, 552).Sized(268, 100);
    }

    static void Bar(Layout ui) {
        ui.Box(BottomBarManager.Background, bar => {
            // The plate starts 20 units left of the screen, so its left end is out of sight and
            // 165 units remain visible.
            bar.Box(new Plate(Theme.Blue) { IsSlanted = true }).At(-20, 0).Sized(185, 56);
            bar.Hint(Hint.Back).At(48, 15);
            bar.Text("Back", "button").At(98, 14);
            // The row ends at 1232, which leaves 48 units on the right, as much as the Back hint
            // has on the left.
            bar.Row(legends => {
                legends.Legend(Hint.Page, "Page");
                legends.Legend(Hint.Choose, "Choose");
                legends.Legend(Hint.Act, "Select");
            }).Gap(28).Items(Align.End, Align.Middle).Sized(1032, 56).At(200, 0);
        }).At(0, 664).Sized(1280, 56);
    }
}
