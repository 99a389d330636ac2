namespace OrvoFootball;

public partial class RecordsWindow {
    const int Rows = 9;
    const float Width = 384, Height = 512, ListTop = 44, RowHeight = 52;

    Element title_Txt, recordBooks;
    internal Tabs tabs;
    readonly BookColumn[] columns = new BookColumn[3];

    protected override void BuildLayout(Layout ui) {
        var page = ui.Page(out title_Txt, Title, About);
        string[] names = [.. OtherPages, .. Books.Select(book => book.Name)];
        page.Tabs(out tabs, row => { for (int i = 0; i < names.Length; i++) Tab(row, names[i], i); });
        ui.Place(out recordBooks, new(48, 136), new(1184, Height), books => {
            for (int i = 0; i < columns.Length; i++) columns[i] = new(books, i * 400);
        });
    }

    void Tab(Layout row, string name, int tab) => row.Tab(out _, name, () => ShowTab(tab), name);

    /// <summary>Some records under each other.</summary>
    sealed class BookColumn {
        readonly Element caption_Txt, trophy_Img;

        internal Table List { get; }

        internal BookColumn(Layout ui, float left) {
            var card = new Layout(ui.Card("", _ => { }).At(left, 0).Sized(Width, Height));
            card.Text(out caption_Txt, "", "caption").At(20, 12).Colored(Theme.Sky);
            card.Picture(out trophy_Img, null);
            card.Table(out var list, Width - 16, RowHeight, Rows, [new("", 0, Align.End) { Color = Theme.White, Style = "t28" }], row => {
                row.Row(title => {
                    title.Text("", "c17");
                    title.Text("", "t15").Colored(Theme.Dim);
                }).Gap(6).At(20, 5);
                row.Text("", "t15").Colored(Theme.Dim).At(20, 27).Wide(250);
            }).At(0, ListTop);
            List = list;
        }

        internal void Show(RecordColumn column, RecordHolderGroup book, Func<RecordHolder, string> holder) {
            caption_Txt.Text = column.Caption;
            List.Show(column.Lines.Length, (row, i) => {
                var record = column.Lines[i].Record(book);
                (row[0][0].Text, row[0][1].Text) = NameAndNote(record.RecordName);
                (row[1].Text, row[2].Text) = (record.Year == 0 ? "-" : holder(record), column.Lines[i].ValueOf(record));
            });
            trophy_Img.IsShown = column.HasTrophy;
            float top = ListTop + column.Lines.Length * RowHeight, size = column.Lines.Length == 0 ? 280 : 168;
            trophy_Img.At((Width - size) / 2, (top + Height - size) / 2).Sized(size, size).Picture =
                CareerPictures.Trophy(League.UsesTierSystem);
        }

        /// <summary>The smaller letters of a record's name say how much it takes.</summary>
        static (string, string) NameAndNote(string name) {
            int note = name.IndexOf('<');
            return note < 0 ? (name, "") : (name[..note].TrimEnd(), name[(name.IndexOf('>') + 1)..name.LastIndexOf('<')]);
        }
    }
}
