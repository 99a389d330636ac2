namespace OrvoFootball;

public partial class GUI_PrePlayWindow {
    Element teamLogo_Img, teamBackground_Img;
    Element offensiveControls_CG, defensiveControls_CG, offensiveControlsCoachMode_CG, defensiveControlsCoachMode_CG, spectatorControls_CG, shiftControls_CG;
    Element hotRouteControls_CG, hotRouteReceiverSelectControls_CG, motionControls_CG, motionReceiverSelectControls_CG;
    Element defensiveHotRouteControls_CG, defensivePlayerPositionSelect_CG, defensiveHotRoutePlayerSelect_CG, defensiveHotRouteReceiverSelect_CG;
    public readonly Element[] hotRouteNames_Txt = new Element[7];
    public GUI_TeamStrategy teamStrategyOffense, teamStrategyDefense;
    Element[] views;

    protected override void BuildLayout(Layout ui) {
        ui.Box(out teamBackground_Img, Theme.Card, panel => panel.Picture(out teamLogo_Img, null).At(8, 8).Sized(40, 40)).At(48, 96).Sized(56, 56);
        void View(out Element view, string name) => ui.Place(out view, new(48, 160), new(280, 400), _ => { }, name);
        View(out offensiveControls_CG, nameof(offensiveControls_CG));
        View(out defensiveControls_CG, nameof(defensiveControls_CG));
        View(out offensiveControlsCoachMode_CG, nameof(offensiveControlsCoachMode_CG));
        View(out defensiveControlsCoachMode_CG, nameof(defensiveControlsCoachMode_CG));
        View(out spectatorControls_CG, nameof(spectatorControls_CG));
        View(out shiftControls_CG, nameof(shiftControls_CG));
        ui.Place(out hotRouteControls_CG, new(48, 160), new(280, 400), routes => {
            for (int i = 0; i < hotRouteNames_Txt.Length; i++) routes.Text(out hotRouteNames_Txt[i], "", "r16").At(0, i * 32);
        });
        View(out hotRouteReceiverSelectControls_CG, nameof(hotRouteReceiverSelectControls_CG));
        View(out motionControls_CG, nameof(motionControls_CG));
        View(out motionReceiverSelectControls_CG, nameof(motionReceiverSelectControls_CG));
        View(out defensiveHotRouteControls_CG, nameof(defensiveHotRouteControls_CG));
        View(out defensivePlayerPositionSelect_CG, nameof(defensivePlayerPositionSelect_CG));
        View(out defensiveHotRoutePlayerSelect_CG, nameof(defensiveHotRoutePlayerSelect_CG));
        View(out defensiveHotRouteReceiverSelect_CG, nameof(defensiveHotRouteReceiverSelect_CG));
        views = [
            offensiveControls_CG, defensiveControls_CG, offensiveControlsCoachMode_CG, defensiveControlsCoachMode_CG, spectatorControls_CG, shiftControls_CG,
            hotRouteControls_CG, hotRouteReceiverSelectControls_CG, motionControls_CG, motionReceiverSelectControls_CG,
            defensiveHotRouteControls_CG, defensivePlayerPositionSelect_CG, defensiveHotRoutePlayerSelect_CG, defensiveHotRouteReceiverSelect_CG,
        ];
        foreach (var view in views) view.Close(0);
        teamStrategyOffense = new(ui);
        teamStrategyDefense = new(ui);
    }
}
