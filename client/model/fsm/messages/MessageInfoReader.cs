namespace Brassfold.Common.Model.Fsm;

/// <summary>The read-only content of a message. The base class of the models for the windows with and without a price.</summary>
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
