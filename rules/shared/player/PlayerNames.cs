namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The rules for player names, except for <see cref="ForbiddenWords"/>.</summary>
public static class PlayerNames
{
    public const int MaxLength = 12;

    /// <summary>The allowed characters. The backend sends this regular expression to its clients.</summary>
    public const string Pattern = "^[a-zA-Z0-9_]*$";

    public static bool IsAllowed(string name) =>
        name.Length is > 0 and <= MaxLength && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_');
}
