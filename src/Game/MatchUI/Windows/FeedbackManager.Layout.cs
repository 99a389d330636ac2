using System.Runtime.CompilerServices;

namespace OrvoFootball;

public sealed partial class FeedbackManager {
    const float FormLeft = 40, InnerWidth = 872;
    static readonly (Hint, string)[] boxLegend = [(new("v", "Tab"), "Next box")], sendLegend = [(Hint.Act, "Send")];

    public Element feebackForm, feedbackSuccess, feedback, username, email, send_Btn, ok_Btn;
    Element fields, state_Txt;

    protected override void BuildLayout(Layout ui) {
        ui.Box(out feebackForm, Theme.Dialog, form => {
            form.Text("Feedback", "t40").At(FormLeft, 28);
            form.Place(out fields, new(FormLeft, 88), new(InnerWidth, 344), fields => {
                fields.LongEntry(out feedback, "", new(InnerWidth, 232), mostLetters: 4000);
                feedback.Changed = _ => UpdateForm();
                AddField(fields, out username, "Name", 248, mostLetters: 60);
                AddField(fields, out email, "Email", 300, mostLetters: 80);
            });
            form.Text(out state_Txt, "", "b14").At(FormLeft, 456).High(56).Colored(Theme.Soft);
            form.Button(out send_Btn, "Send", SendMail)
                .At(FormLeft + InnerWidth - 248, 456).Sized(248, 56)
                .WithLook(Theme.MainButton).Aligned(Align.Middle).Styled("h24")
                .Hinted(Hint.Press, onlyWhenLit: true);
        }).At(164, 80).Sized(952, 544);

        ui.Popup(out feedbackSuccess, "", new(584, 256), box => {
            box.Box(new Plate(Theme.Good) { IsSlanted = true }).At(42, 36).Sized(64, 80);
            box.Icon(Icon.Check, 40).At(54, 56).Colored(Theme.Night);
            box.Text("Your feedback has been sent. Thank you!")
                .At(144, 28).Wrapped(408).High(96)
                .Aligned(Align.Start, Align.Middle);
            box.Button(out ok_Btn, "OK", CloseFeedbackSuccess)
                .At(304, 168).Sized(248, 56)
                .Aligned(Align.Middle).Styled("h24")
                .Hinted(Hint.Press, onlyWhenLit: true);
        });
        AddPopup(feedbackSuccess, ok_Btn, CloseFeedbackSuccess, BottomBarManager.WarningLegend);
    }

    static void AddField(Layout fields, out Element element, string label, float y, int mostLetters,
        [CallerArgumentExpression(nameof(element))] string name = "") {
        fields.Text(label, "button").At(0, y).High(44).Colored(Theme.Soft);
        fields.Entry(out element, "", mostLetters, name: name).At(120, y).Wide(InnerWidth - 120);
    }
}
