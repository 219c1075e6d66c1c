namespace Brassfold.Common.Model.Sound;

public interface IButtonStateSounds
{
    string OnSuccess { get; }
    string OnError { get; }
}

/// <summary>The sound events of a button: one for a successful press and one for a failed one.</summary>
public class ButtonStateSounds(string onSuccess, string onError) : IButtonStateSounds
{
    public static ButtonStateSounds Default { get; } =
        new(AllSounds.Play.Downtown.ButtonOnclickSuccess, AllSounds.Play.Downtown.ButtonOnclickFail);

    public static ButtonStateSounds Tab { get; } =
        new(AllSounds.Play.Downtown.TabOnclickSuccess, AllSounds.Play.Downtown.ButtonOnclickFail);

    public string OnSuccess { get; } = onSuccess;

    public string OnError { get; } = onError;
}

/// <summary>The sound events of a silent button. Both names are empty.</summary>
public sealed class EmptyButtonStateSounds() : ButtonStateSounds("", "");
