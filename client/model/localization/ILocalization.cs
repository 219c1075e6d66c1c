namespace Brassfold.Common.Model;

/// <summary>Every text that the player reads, by its key. A key without a text shows itself between marks.</summary>
public interface ILocalization
{
    /// <summary>Notifies whenever the texts were rebuilt, also for the same language.</summary>
    IReadOnlyModelItem<string> Language { get; }

    IReadOnlyList<string> Languages { get; }

    /// <summary>As <see cref="GetText"/>; <paramref name="group"/> and <paramref name="sender"/> only appear in error lines.</summary>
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
