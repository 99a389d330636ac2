namespace OrvoFootball;

/// <summary>One line of the list of formations.</summary>
public sealed class PlaybookFormationItem {
    static readonly ButtonLook look = Theme.Button with { Normal = new(Theme.White.WithAlpha(0.2f)) };

    public Element item, formationName = null!, subFormationName = null!, subFormationSelection = null!;
    public readonly ButtonAnimator_FormationSelect animator;
    readonly float height, highlightedHeight;

    /// <param name="pointed">Called with the slot, and with whether the line was picked or only pointed at.</param>
    public PlaybookFormationItem(Layout ui, int slot, bool isSmall, Action<int, bool> pointed, Action previous,
        Action next) {
        float width = isSmall ? 588 : 484;
        height = isSmall ? 56 : 88;
        highlightedHeight = isSmall ? 92 : 124;
        var variantsCorner = new Vector2(24, highlightedHeight - (isSmall ? 38 : 54));
        item = ui.Box(out _, Theme.None, line => {
            line.Text(out formationName, "", isSmall ? "h24" : "h32").At(24, 0).Sized(width - 48, height);
            line.Place(out subFormationSelection, variantsCorner, new(width - 48, 32), variants => {
                variants.Box(Color.FromBytes(227, 233, 239)).Sized(width - 48, 32);
                variants.Text(out subFormationName, "", "c20")
                    .At(40, 0).Sized(width - 128, 32)
                    .Aligned(Align.Middle).LitColor = Theme.Night;
                AddArrow(variants, Icon.Left, 0, previous);
                AddArrow(variants, Icon.Right, width - 88, next);
            });
        }, $"formation{slot}").Sized(width, height).WithLook(look);
        item.Pressed = () => pointed(slot, true);
        item.IsPointerOnly = true;
        item.Focused += isHere => { if (isHere) pointed(slot, false); };
        animator = new(item);

        static void AddArrow(Layout variants, Icon icon, float x, Action step) {
            var arrow = variants.Place(new(x, 0), new(40, 32),
                place => place.Icon(icon, 16).At(12, 8).LitColor = Theme.Night);
            arrow.Pressed = step;
            arrow.IsPointerOnly = true;
        }
    }

    public void ShowSubFormations(string? name) {
        subFormationSelection.IsShown = name is not null;
        if (name is not null) subFormationName.Text = name;
    }

    /// <summary>Makes the highlighted line taller, so that its variants fit in.</summary>
    public void Highlight(bool isHighlighted) {
        if (isHighlighted) animator.SetToHighlightedState(forceHighlighted: true);
        else {
            animator.SetToNormalState();
            subFormationSelection.IsShown = false;
        }
        bool showsVariants = isHighlighted && subFormationSelection.IsShown;
        formationName.High(showsVariants ? height - 12 : height);
        item.High(showsVariants ? highlightedHeight : height);
    }
}

/// <summary>Ignores focus and pointer: the playbook itself highlights the formation that is shown.</summary>
public sealed class ButtonAnimator_FormationSelect(Element mainButton) : ButtonAnimator_Base(mainButton) {
    public override void OnSelect() { }
    public override void OnDeselect() { }
    public override void OnPointerEnter() { }
    public override void OnPointerExit() { }
}

/// <summary>The icon of a man in the formation that is shown.</summary>
public sealed class PlaybookFormationIcon {
    public Element trans, iconFill;
    readonly Element playerNumber = null!;

    public PlaybookFormationIcon(Layout ui, float side) {
        Element fill = null!;
        Element number = null!;
        trans = ui.Box(new(Theme.Night) { Radius = side / 2 }, icon => {
            icon.Box(out fill, new(Theme.Good) { Radius = side / 2 - 2 }).At(2, 2).Sized(side - 4, side - 4);
            icon.Text(out number, "", side > 30 ? "h18" : "h14").Sized(side, side).Aligned(Align.Middle);
        }).Sized(side, side);
        iconFill = fill;
        playerNumber = number;
    }

    public void SetPlayerNumber(int number) => playerNumber.Text = $"{number}";
    public void SetIconColor(Color color) {
        iconFill.Filled(color);
        playerNumber.Color = Theme.TextOn(color).Ink;
    }
}
