namespace Brassfold.Common.Model.Fsm;

/// <summary>
/// Contains the title, the text and the buttons of the message window. The state or the model that opens the window sets them.
/// </summary>
public interface IMessageInfo
{
    ModelItemWithoutCheck<string> TitleKey { get; }
    ModelItemWithoutCheck<string> TextKey { get; }
    object[]? ArgsForText { get; set; }
    string[]? LocaleArgsForText { get; set; }
    ModelItemWithoutCheck<string> AcceptButtonTextKey { get; }
    ModelItemWithoutCheck<string> DeclineButtonTextKey { get; }
    ModelItemWithoutCheck<bool> CanAccept { get; }
    ModelItemWithoutCheck<bool> CanDecline { get; }

    /// <summary>Whether the player loses something permanently if he accepts.</summary>
    ModelItem<bool> IsFinal { get; }

    IButtonStateSounds ButtonSounds { get; }

    void SetArgsForText(params object[] args);

    /// <summary>Sets the title, the text and the usable buttons. The arguments of the text must be set before this call.</summary>
    void Show(string titleKey, string textKey, bool canAccept = true, bool canDecline = true);
}
