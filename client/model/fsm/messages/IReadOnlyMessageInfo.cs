namespace Brassfold.Common.Model.Fsm;

/// <summary>What the message window shows. All texts are localisation keys.</summary>
public interface IReadOnlyMessageInfo
{
    IReadOnlyModelItem<string> TitleKey { get; }
    IReadOnlyModelItem<string> TextKey { get; }
    object[]? ArgsForText { get; }

    /// <summary>Arguments of the text that are keys themselves.</summary>
    string[]? LocaleArgsForText { get; }

    IReadOnlyModelItem<string> AcceptButtonText { get; }
    IReadOnlyModelItem<string> DeclineButtonText { get; }
    IReadOnlyModelItem<bool> CanAccept { get; }
    IReadOnlyModelItem<bool> CanDecline { get; }
    IReadOnlyModelItem<bool> IsFinal { get; }
    IButtonStateSounds ButtonSounds { get; }
}
