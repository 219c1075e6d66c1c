namespace Brassfold.Common.Model.Fsm;

/// <summary>The read side of a message's content, for the models behind the plain and the paid window.</summary>
public abstract class MessageInfoReader(IMessageInfo info) : IReadOnlyMessageInfo
{
    public IReadOnlyModelItem<string> TitleKey => info.TitleKey;

    public IReadOnlyModelItem<string> TextKey => info.TextKey;

    public object[]? ArgsForText => info.ArgsForText;

    public string[]? LocaleArgsForText => info.LocaleArgsForText;

    public IReadOnlyModelItem<string> AcceptButtonText => info.AcceptButtonTextKey;

    public IReadOnlyModelItem<string> DeclineButtonText => info.DeclineButtonTextKey;

    public IReadOnlyModelItem<bool> CanAccept => info.CanAccept;

    public IReadOnlyModelItem<bool> CanDecline => info.CanDecline;

    public IReadOnlyModelItem<bool> IsFinal => info.IsFinal;

    public IButtonStateSounds ButtonSounds => info.ButtonSounds;
}
