namespace Brassfold.Common.Model;

/// <summary>
/// Provides the texts of the game by their keys. If a key has no text, the key itself is shown between two # characters.
/// </summary>
public interface ILocalization
{
    /// <summary>
    /// The current language. Notifies its listeners whenever the texts have been rebuilt, even if the language is the same.
    /// </summary>
    IReadOnlyModelItem<string> Language { get; }

    IReadOnlyList<string> Languages { get; }

    /// <summary>
    /// Returns the same text as <see cref="GetText"/>. <paramref name="group"/> and <paramref name="sender"/> are only used in error
    /// messages.
    /// </summary>
    string GetText_(string key, string group, string sender, params object?[]? args);

    string GetText(string key, params object?[]? args);
    bool HasText(string key);
    List<string> GetKeys();
    void Dump();
}

public interface ILocalizationInternal : ILocalization
{
    bool HasLoadedLocales { get; }

    void InitLocalizations(SimpleTree locales);
    void SwitchToLocale(string? language);
    void InitBuiltinLocalization();
}
