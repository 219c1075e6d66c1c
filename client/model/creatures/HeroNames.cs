namespace Brassfold.Cinderlot.Model;

/// <summary>Returns the hero names and texts that the UI shows.</summary>
public static class HeroNames
{
    /// <summary>
    /// Returns the name of a hero in the player's language. The tables contain English names; a localisation can replace them.
    /// </summary>
    public static string Show(string? name, ILocalization localization)
    {
        if (string.IsNullOrEmpty(name) || localization.Language.Value == Localization.DEFAULT_LANGUAGE) return name ?? "";

        string key = $"heroname_{name.ToLowerInvariant()}";
        return localization.HasText(key) ? localization.GetText(key) : name;
    }

    /// <summary>Returns the text with which a hero of this appearance introduces himself, or an empty text.</summary>
    public static string GetLine(string appearanceKey, ILocalization localization)
    {
        string key = $"{appearanceKey}_line";
        return localization.HasText(key) ? localization.GetText(key) : "";
    }
}
