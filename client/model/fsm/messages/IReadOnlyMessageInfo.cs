namespace Brassfold.Common.Model.Fsm;

/// <summary>The content of the message window. In the game, its texts are localisation keys.</summary>
public interface IReadOnlyMessageInfo
{
    IReadOnlyModelItem<string> TitleKey { get; }
    IReadOnlyModelItem<string> TextKey { get; }
    object[]? ArgsForText { get; }

    /// <summary>
    /// Localisation keys of texts that are inserted into the text. Used only if <see cref="ArgsForText"/> is null. The game itself never
    /// sets them.
    /// </summary>
    string[]? LocaleArgsForText { get; }

    IReadOnlyModelItem<string> AcceptButtonText { get; }
    IReadOnlyModelItem<string> DeclineButtonText { get; }
    IReadOnlyModelItem<bool> CanAccept { get; }
    IReadOnlyModelItem<bool> CanDecline { get; }
    IReadOnlyModelItem<bool> IsFinal { get; }
    IButtonStateSounds ButtonSounds { get; }
}
