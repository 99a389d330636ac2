namespace OrvoFootball;

public partial class PlaybookManager {
    Element teamLogo_Img, teamBackground_Img, titleText_Txt, playsInFormation_Txt;
    Element formationSelectWindow_CG, playSelectWindow_CG, flipPlayBtn_GO, returnToFormationBtn_GO, subsBtn_GO;
    readonly PlaybookFormationItem[] playbookFormationList = new PlaybookFormationItem[numberOfFormationSlots];
    readonly PlaybookFormationIcon[] playbookFormationIcons = new PlaybookFormationIcon[11];
    readonly PlayGraphicManager[] playGraphicManagers = new PlayGraphicManager[playsPerPage];

    protected override void BuildLayout(Layout ui) {
        ui.Frost();
        ui.Box(out teamBackground_Img, Theme.Card, team => team.Picture(out teamLogo_Img, null).At(8, 8).Sized(40, 40)).At(48, 40).Sized(56, 56);
        ui.Text(out titleText_Txt, "", "title").At(120, 48);
        ui.Place(out formationSelectWindow_CG, new(48, 120), new(1184, 520), select => {
            for (int i = 0; i < playbookFormationList.Length; i++) playbookFormationList[i] = new(select, i);
            select.Place(new(560, 0), new(600, 440), field => {
                for (int i = 0; i < playbookFormationIcons.Length; i++) playbookFormationIcons[i] = new(field);
            });
            select.Text(out playsInFormation_Txt, "", "r16").At(560, 460);
        });
        ui.Place(out playSelectWindow_CG, new(48, 120), new(1184, 520), select => {
            for (int i = 0; i < playGraphicManagers.Length; i++) playGraphicManagers[i] = new(select, i, SelectPlay);
            select.Row(row => {
                row.Button(out returnToFormationBtn_GO, "FORMATIONS", ReturnToFormationSelect);
                row.Button(out flipPlayBtn_GO, "FLIP PLAY", ToggleFlip);
                row.Button(out subsBtn_GO, "SUBSTITUTIONS", OpenSubstitutions);
            }).At(0, 468);
        });
        formationSelectWindow_CG.Close(0);
        playSelectWindow_CG.Close(0);
    }
}
