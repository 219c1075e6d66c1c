namespace Brassfold.Common.View.Fsm;

/// <summary>
/// Tells the player of trouble with his computer, such as a full disk, over whatever the game is showing. No key gets past it.
/// </summary>
public sealed class NoticeView : BaseBindableBehaviour, IKeyboardFocus
{
    private TextLabel title = null!;
    private TextLabel message = null!;
    private ButtonInfo closeButton = null!;

    bool IKeyboardFocus.CanKeepFocus => this.Exists();
    bool IKeyboardFocus.TakesText => false;

    /// <param name="stage">The running game.</param>
    /// <param name="titleKey">A built-in text, as is the message: nothing may have been downloaded yet.</param>
    /// <param name="messageKey">What has happened, and what can be done.</param>
    /// <param name="args">What the message names.</param>
    public static void Show(Stage stage, string titleKey, string messageKey, params object[] args)
    {
        NoticeView notice = stage.Resources.Open("NoticeWindow").Get<NoticeView>()!;
        notice.BindText(notice.title, titleKey);
        notice.BindLocalized(() => notice.message.Text = notice.Localization.GetText(messageKey, args));
        notice.BindButton(notice.closeButton, "ok", notice.Transform.Parent!.Owner.Destroy);
        stage.Input.Focus = notice;
        Log.Info($"The player is told {messageKey}");
    }

    bool IKeyboardFocus.OnKey(KeyStroke stroke)
    {
        if (stroke.Key is Key.Escape or Key.Return or Key.Space) closeButton.Invoke();
        return true;
    }

    void IKeyboardFocus.OnText(string text) { }

    void IKeyboardFocus.OnFocusChanged(bool focused) { }

    protected override void OnFrame()
    {
        base.OnFrame();

        // A click beside it has taken the keyboard away, or a later notice has been read.
        if (Stage.Input.Focus is not NoticeView notice || !notice.Exists()) Stage.Input.Focus = this;
    }
}
