namespace Brassfold.Common.View.Fsm;

/// <summary>Shows a notice about a problem, such as a full disk, above the whole game. It receives all key presses.</summary>
public sealed class NoticeView : BaseBindableBehaviour, IKeyboardFocus
{
    private TextLabel title = null!;
    private TextLabel message = null!;
    private ButtonInfo closeButton = null!;

    bool IKeyboardFocus.CanKeepFocus => this.Exists();
    bool IKeyboardFocus.TakesText => false;

    /// <param name="stage">The stage of the running game.</param>
    /// <param name="titleKey">
    /// The key of the title. The title and the message must be built-in texts, because other texts may not have been downloaded yet.
    /// </param>
    /// <param name="messageKey">The key of the text that says what has happened and what the player can do.</param>
    /// <param name="args">The arguments of the message.</param>
    public static void Show(Stage stage, string titleKey, string messageKey, params object[] args)
    {
        NoticeView notice = stage.Resources.Open("NoticeWindow").Get<NoticeView>()!;
        notice.BindText(notice.title, titleKey);
        notice.BindLocalized(() => notice.message.Text = notice.Localization.GetText(messageKey, args));
        notice.BindButton(notice.closeButton, "ok", notice.Transform.Parent!.Owner.Destroy);
        stage.Input.Focus = notice;
        Log.Info($"Shows the notice {messageKey}");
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

        // Take the keyboard focus back, for example after the player has closed a notice above this one.
        if (Stage.Input.Focus is not NoticeView notice || !notice.Exists()) Stage.Input.Focus = this;
    }
}
