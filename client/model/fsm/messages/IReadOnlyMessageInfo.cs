namespace Brassfold.Common.Model.Fsm;

/// <summary>The content of the message window. All texts are localisation keys.</summary>
public interface IReadOnlyMessageInfo
{
    IReadOnlyModelItem<string> TitleKey { get; }
    IReadOnlyModelItem<string> TextKey { get; }
    object[]? ArgsForText { get; }

    /// <summary>The arguments of the text that must be translated themselves, because they are localisation keys.</summary>
    string[]? LocaleArgsForText { get; }

    IReadOnlyModelItem<string> AcceptButtonText { get; }
    IReadOnlyModelItem<string> DeclineButtonText { get; }
    IReadOnlyModelItem<bool> CanAccept { get; }
    IReadOnlyModelItem<bool> CanDecline { get; }
    IReadOnlyModelItem<bool> IsFinal { get; }
    IButtonStateSounds ButtonSounds { get; }
}
