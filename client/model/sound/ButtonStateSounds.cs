namespace Brassfold.Common.Model.Sound;

public interface IButtonStateSounds
{
    string OnSuccess { get; }
    string OnError { get; }
}

/// <summary>The sound events of a button: one for an accepted press, one for a refused one.</summary>
public class ButtonStateSounds(string onSuccess, string onError) : IButtonStateSounds
{
    public static ButtonStateSounds Default { get; } =
        new(AllSounds.Play.Downtown.ButtonOnclickSuccess, AllSounds.Play.Downtown.ButtonOnclickFail);

    public static ButtonStateSounds Tab { get; } =
        new(AllSounds.Play.Downtown.TabOnclickSuccess, AllSounds.Play.Downtown.ButtonOnclickFail);

    public string OnSuccess { get; } = onSuccess;

    public string OnError { get; } = onError;
}

/// <summary>For a button that stays silent.</summary>
public sealed class EmptyButtonStateSounds() : ButtonStateSounds("", "");
