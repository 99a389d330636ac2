namespace OrvoFootball;

/// <summary>A coach's badge: its effect, and the role it requires. Small ones show only the name.</summary>
sealed class BadgeDisplay(Element display, Element icon, Element title_Txt, Element? requiredRole_Txt = null,
    Element? description_Txt = null) {
    internal void ShowCoachBadgeData(int badgeID) {
        var badge = BadgeDatabase.GetCoachBadge(badgeID);
        display.IsShown = badge is not null;
        if (badge is null) return;
        icon.Picture = badge.icon;
        title_Txt.Text = badge.title;
        string role = Common.EnumToString($"{badge.requiredRole}");
        requiredRole_Txt?.Text = $"REQUIRES: {role}{(badge.allowHigherRoleToActivate ? "+" : "")}";
        description_Txt?.Text = badge.description;
    }

    /// <summary>A line with icon and name, for a list.</summary>
    internal static BadgeDisplay Small(Layout list) {
        Element icon = null!;
        Element title = null!;
        var display = list.Row(row => {
            row.Picture(out icon, null).Sized(38, 38);
            row.Text(out title, "", "t18");
        }).Gap(12);
        return new(display, icon, title);
    }

    /// <summary>Icon, name, required role and description, for the coach's page.</summary>
    internal static BadgeDisplay Beside(Layout list, float width) {
        const float iconSize = 56, textLeft = 72;
        Element icon = null!;
        Element title = null!;
        Element role = null!;
        Element description = null!;
        var display = list.Row(row => {
            row.Picture(out icon, null).Sized(iconSize, iconSize);
            row.Column(texts => {
                texts.Text(out title, "", "t18").High(22);
                texts.Text(out role, "", "c14").Colored(Theme.Dim).High(16);
                texts.Text(out description, "", "s14").Colored(Theme.Soft).Wrapped(width - textLeft);
            }).Gap(0);
        }).Items(Align.Start, Align.Start);
        return new(display, icon, title, role, description);
    }
}
