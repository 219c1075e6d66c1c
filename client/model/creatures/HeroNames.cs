namespace Brassfold.Cinderlot.Model;

/// <summary>What a hero is called on the screen.</summary>
public static class HeroNames
{
    /// <summary>The tables name heroes in English. Another language may write a name its own way.</summary>
    public static string Show(string? name, ILocalization localization)
    {
        if (string.IsNullOrEmpty(name) || localization.Language.Value == Localization.DEFAULT_LANGUAGE) return name ?? "";

        string key = $"heroname_{name.ToLowerInvariant()}";
        return localization.HasText(key) ? localization.GetText(key) : name;
    }

    /// <summary>What somebody with this look says of himself.</summary>
    public static string GetLine(string appearanceKey, ILocalization localization)
    {
        string key = $"{appearanceKey}_line";
        return localization.HasText(key) ? localization.GetText(key) : "";
    }
}
