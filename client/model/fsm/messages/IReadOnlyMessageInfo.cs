namespace Brassfold.Common.Model.Fsm;

/// <summary>The content of the message window. In the game, its texts are localisation keys.</summary>
public interface IReadOnlyMessageInfo
{
    IReadOnlyModelItem<string> TitleKey { get; }
    IReadOnlyModelItem<string> TextKey { get; }
    object[]? ArgsForText { get; }

    /// <summary>The arguments that are inserted into the text. They are localisation keys, so they must be translated first.</summary>
    string[]? LocaleArgsForText { get; }

    IReadOnlyModelItem<string> AcceptButtonText { get; }
    IReadOnlyModelItem<string> DeclineButtonText { get; }
    IReadOnlyModelItem<bool> CanAccept { get; }
    IReadOnlyModelItem<bool> CanDecline { get; }
    IReadOnlyModelItem<bool> IsFinal { get; }
    IButtonStateSounds ButtonSounds { get; }
}
