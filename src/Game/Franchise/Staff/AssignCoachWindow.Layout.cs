namespace OrvoFootball;

public partial class AssignCoachWindow {
    const int Columns = 5;

    Element title_Txt = null!, tint = null!, instructions_Txt = null!;
    internal readonly List<CoachBoxDisplay> coachBoxes = [];

    protected override void BuildLayout(Layout ui) {
        // Hides the staff window below.
        ui.Stage();
        ui.Box(out tint, Theme.None).Sized(Theme.Screen.X, Theme.Screen.Y - Theme.BottomBar);
        ui.Head(out title_Txt, "Promote a coach");
        ui.Text(out instructions_Txt, "", "t18").Colored(Theme.Soft).At(48, 88);
        for (int i = 0; i < TeamAssetManager.NUMBER_OF_COACHES_ON_TEAM; i++) {
            var slot = (CoachPositions)i;
            ui.Place(new(48 + i % Columns * 240, 124 + i / Columns * 176), new(224, 164),
                box => coachBoxes.Add(new(box, slot, SwapCoachAssignments)));
            if (i % Columns == 0) continue;
            // Left and right stay in the row, past vacant positions.
            coachBoxes[i].Box.Left = coachBoxes[i - 1].Box;
            coachBoxes[i - 1].Box.Right = coachBoxes[i].Box;
        }
    }
}
