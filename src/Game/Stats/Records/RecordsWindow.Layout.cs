namespace OrvoFootball;

public partial class RecordsWindow {
    const int Rows = 9;
    const float Width = 384, Height = 512, ListTop = 44, RowHeight = 52;

    Element title_Txt, about_Txt, recordBooks;
    internal Tabs tabs;
    readonly BookColumn[] columns = new BookColumn[3];

    protected override void BuildLayout(Layout ui) {
        var page = ui.Page(out title_Txt, out about_Txt, Title);
        string[] names = [.. OtherPages, .. Books.Select(book => book.Name)];
        page.Tabs(out tabs, row => {
            for (int i = 0; i < names.Length; i++) Tab(row, names[i], i);
        });
        ui.Place(out recordBooks, new(48, 136), new(1184, Height), books => {
            for (int i = 0; i < columns.Length; i++) columns[i] = new(books, i * 400);
        });
    }

    void Tab(Layout row, string name, int tab) => row.Tab(out _, name, () => ShowTab(tab), name);

    /// <summary>A column of records.</summary>
    sealed class BookColumn {
        readonly Element caption_Txt, trophy_Img;

        internal Table<(string Name, string Holder, string Value)> List { get; }

        internal BookColumn(Layout ui, float left) {
            var card = new Layout(ui.Card("", _ => { }).At(left, 0).Sized(Width, Height));
            card.Text(out caption_Txt, "", "caption").At(20, 12).Colored(Theme.Sky);
            card.Picture(out trophy_Img, null);
            card.Table(out Table<(string Name, string Holder, string Value)> list, Width - 16, RowHeight, Rows, [
                new("", 0, record => record.Value, Align.End) { Color = Theme.White, Style = "t28" },
            ], row => {
                Element name = null!;
                Element note = null!;
                row.Row(title => {
                    name = title.Text("", "c17");
                    note = title.Text("", "t15").Colored(Theme.Dim);
                }).Gap(6).At(20, 5);
                var holder = row.Text("", "t15").Colored(Theme.Dim).At(20, 27).Wide(250);
                return record => {
                    (name.Text, note.Text) = NameAndNote(record.Name);
                    holder.Text = record.Holder;
                };
            }).At(0, ListTop);
            List = list;
        }

        internal void Show(RecordColumn column, RecordHolderGroup book, Func<RecordHolder, string> holder) {
            caption_Txt.Text = column.Caption;
            List.Show([.. column.Lines.Select(TextsOf)]);
            trophy_Img.IsShown = column.HasTrophy;
            float top = ListTop + column.Lines.Length * RowHeight;
            float size = column.Lines.Length == 0 ? 280 : 168;
            trophy_Img.At((Width - size) / 2, (top + Height - size) / 2).Sized(size, size);
            trophy_Img.Picture = CareerPictures.Trophy(League.UsesTierSystem);

            (string Name, string Holder, string Value) TextsOf(RecordLine line) {
                var record = line.Record(book);
                return (record.RecordName, record.Year == 0 ? "-" : holder(record), line.ValueOf(record));
            }
        }

        /// <summary>Splits a record's name from its note in small letters, such as "(MIN 200)".</summary>
        static (string, string) NameAndNote(string name) {
            int tag = name.IndexOf('<');
            if (tag < 0) return (name, "");
            string note = name[(name.IndexOf('>') + 1)..name.LastIndexOf('<')];
            return (name[..tag].TrimEnd(), note);
        }
    }
}
