namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>What a player may be called, apart from the <see cref="ForbiddenWords"/>.</summary>
public static class PlayerNames
{
    public const int MaxLength = 12;

    /// <summary>The letters, in the form in which a backend tells its clients.</summary>
    public const string Pattern = "^[a-zA-Z0-9_]*$";

    public static bool IsAllowed(string name) =>
        name.Length is > 0 and <= MaxLength && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_');
}
