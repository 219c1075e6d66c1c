namespace Brassfold.Common.Model.Fsm;

/// <summary>The content of the message window as states write it.</summary>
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

    /// <summary>Whether accepting destroys something for good.</summary>
    ModelItem<bool> IsFinal { get; }

    IButtonStateSounds ButtonSounds { get; }

    void SetArgsForText(params object[] args);

    /// <summary>Writes title, text and which buttons are offered, in this order. Set the text's arguments first.</summary>
    void Show(string titleKey, string textKey, bool canAccept = true, bool canDecline = true);
}
