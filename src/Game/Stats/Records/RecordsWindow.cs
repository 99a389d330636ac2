namespace OrvoFootball;

/// <summary>A window with a page for each record book. Closing it returns to the hall of records.</summary>
public abstract partial class RecordsWindow : MenuWindow {
    static readonly (Hint, string)[] legend = [BottomBarManager.Page, (Hint.ChooseUpDown, "Scroll")];

    private protected abstract string Title { get; }
    /// <summary>Text beside the title that says whose records they are.</summary>
    private protected virtual string About => "League";
    private protected abstract RecordPage[] Books { get; }
    /// <summary>Names of pages that come before the record books.</summary>
    private protected virtual string[] OtherPages => [];

    static SGD_FranchiseData League => FranchiseManager.self.franchiseData;

    public override int Legend => CanScroll ? BottomBarManager.NumberOf(legend) : BottomBarManager.PagesLegend;
    public override Element? FirstFocus => CanScroll ? columns[0].List.Rows[0] : null;

    /// <summary>Index of the book that is shown; below 0 for one of the other pages.</summary>
    int BookIndex => tabs.Active - OtherPages.Length;
    /// <summary>Whether a column has more records than fit. Rows take the focus only to scroll.</summary>
    bool CanScroll => BookIndex >= 0 && columns.Any(column => column.List.HasMore);

    public override void ShowWindow() {
        ShowTab(0);
        base.ShowWindow();
    }

    public override void ReturnToPreviousMenu() {
        Sounds.PlayButtonBack();
        HideWindow();
        FranchiseManager.self.hallOfRecordsManager.ShowWindow();
    }

    void ShowTab(int tab) {
        Sounds.PlayTabSwipe();
        tabs.Select(tab, atOnce: !IsOpen);
        recordBooks.IsShown = BookIndex >= 0;
        about_Txt.Text = About;
        if (BookIndex >= 0) ShowBook(Books[BookIndex]);
        ShowOtherPage(BookIndex < 0);
        if (IsOpen) MoveFocus();
    }

    private protected virtual void ShowOtherPage(bool isShown) { }

    void ShowBook(RecordPage page) {
        about_Txt.Text = string.Join("  |  ", new[] { About, page.Note }.Where(text => text != ""));
        var book = page.Book(League);
        for (int i = 0; i < columns.Length; i++) columns[i].Show(page.Columns[i], book, page.Holder);
        foreach (var row in columns.SelectMany(column => column.List.Rows)) row.IsPointerOnly = !CanScroll;
    }

    protected override void Frame() {
        if (!IsInUse) return;
        int turn = UserManager.instance.PageTurn(0);
        int next = tabs.Active + turn;
        if (turn != 0 && next >= 0 && next < OtherPages.Length + Books.Length) ShowTab(next);
    }
}

/// <summary>Records of the league's teams.</summary>
public sealed class TeamRecordsManager : RecordsWindow {
    private protected override string Title => "Team records";
    private protected override RecordPage[] Books => RecordPage.LeagueTeams;
}

/// <summary>Records of the league's players.</summary>
public sealed class IndividualRecordsManager : RecordsWindow {
    private protected override string Title => "Individual records";
    private protected override RecordPage[] Books => RecordPage.LeaguePlayers;
}
