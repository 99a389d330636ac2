namespace OrvoFootball;

/// <summary>The form in the pause menu for writing to the makers of the game. It needs a real keyboard.</summary>
public sealed partial class FeedbackManager : MenuWindow {
    /// <summary>The message that is being sent. The window is still drawn meanwhile.</summary>
    Task? sending;
    CancellationTokenSource cancellation = new();

    static GUI_PauseWindow pauseWindow => GUIManager.instance.pauseWindow;

    public override int Legend {
        get {
            var focus = World.Current.Focus;
            // An empty message can't be sent, so nothing comes after the last box.
            if (sending is not null || focus == email && !send_Btn.IsInteractable) return BottomBarManager.NoLegend;
            return BottomBarManager.NumberOf(focus == send_Btn ? sendLegend : boxLegend);
        }
    }
    public override Element? FirstFocus => sending is null ? feedback : null;

    /// <summary>Opens the form, with any text that was written before but not sent.</summary>
    public override void ShowWindow() {
        GUIManager.instance.ShowParentPauseWindow();
        World.Current.Clock.Pause(this);
        feebackForm.Open(0);
        UpdateForm();
        base.ShowWindow();
    }

    public override void HideWindow() {
        base.HideWindow();
        World.Current.Clock.Resume(this);
    }

    public void SendMail() {
        if (sending is not null || feedback.Text == "" || World.Current.Host.SendMail is not { } send) return;
        cancellation = new();
        const string subject = "Feedback from beta tester about Orvo Football";
        string body = $"User: {username.Text}\nEmail: {email.Text}\n\nGave the following feedback:\n{feedback.Text}";
        sending = send(new(subject, body), cancellation.Token);
        UpdateForm();
    }

    protected override void Frame() {
        if (sending is null) return;
        state_Txt.Text = "Sending" + new string('.', 1 + (int)(World.Current.Clock.RealTime * 2) % 3);
        if (!sending.IsCompleted) return;

        var done = sending;
        sending = null;
        if (done.IsCompletedSuccessfully) {
            World.Current.Log.Info("Successfully Sent Email");
            feedback.Text = "";
            CloseFeedback();
        } else {
            string? reason = done.Exception?.InnerException?.Message;
            World.Current.Log.Warning($"The feedback was not sent. {reason}");
            WarningWindowManager.instance.ShowWindow(
                $"Your feedback could not be sent. {reason} Your message is still here.");
        }
        UpdateForm();
    }

    /// <summary>Enables only what is possible: no changes while the message is sent, and no empty message.</summary>
    void UpdateForm() {
        fields.IsInteractable = sending is null;
        send_Btn.IsInteractable = sending is null && feedback.Text != "";
        state_Txt.Text = "Name and email are optional.";
    }

    /// <summary>Replaces the form with the thank-you message.</summary>
    public void CloseFeedback() {
        feebackForm.Close();
        feedbackSuccess.Open();
    }

    /// <summary>Resumes the match. At halftime and after the end, there is only the menu to go back to.</summary>
    public void CloseFeedbackSuccess() {
        feedbackSuccess.Close();
        Leave();
        if (pauseWindow.pauseWindowState == GUI_PauseWindow.PauseWindowState.NormalPause)
            pauseWindow.ResumeGame();
    }

    /// <summary>Cancels a message that is being sent; otherwise goes back to the pause menu.</summary>
    public override void ReturnToPreviousMenu() {
        if (sending is null) {
            Leave();
            return;
        }
        Sounds.PlayButtonBack();
        cancellation.Cancel();
        sending = null;
        UpdateForm();
    }

    void Leave() {
        Sounds.PlayButtonBack();
        pauseWindow.ReturnToGameSection(pauseWindow.feedback_Btn);
        HideWindow();
    }

    protected override void Destroyed() => cancellation.Cancel();
}
