namespace Brassfold.Common.Model.Fsm;

/// <summary>
/// Contains the title, the text and the buttons of the message window. All messages without a price share one object. If the same text key
/// is set again, the window is refreshed, because the arguments of the text may have changed.
/// </summary>
public class MessageInfo : IMessageInfo
{
    public ModelItemWithoutCheck<string> TitleKey { get; } = new("error");

    public ModelItemWithoutCheck<string> TextKey { get; } = new("Some error occured\r\nStatus code: 1");

    public object[]? ArgsForText { get; set; }

    public string[]? LocaleArgsForText { get; set; }

    public ModelItemWithoutCheck<string> AcceptButtonTextKey { get; } = new("ok");

    public ModelItemWithoutCheck<string> DeclineButtonTextKey { get; } = new("close");

    public ModelItemWithoutCheck<bool> CanAccept { get; } = new(false);

    public ModelItemWithoutCheck<bool> CanDecline { get; } = new(false);

    public ModelItem<bool> IsFinal { get; } = new(false);

    public IButtonStateSounds ButtonSounds => ButtonStateSounds.Default;

    public void SetArgsForText(params object[] args) => ArgsForText = args;

    public void Show(string titleKey, string textKey, bool canAccept = true, bool canDecline = true)
    {
        TitleKey.Set(titleKey);
        TextKey.Set(textKey);
        CanAccept.Set(canAccept);
        CanDecline.Set(canDecline);
    }
}
