namespace Brassfold.Cinderlot.Model;

public interface IPlayerNameConfigModel
{
    bool IsHaveForbiddenWords(string example);
    string GetRandomName();
}

public interface IPlayerNameConfigModelInternal
{
    void SetNames(string text);
    void SetForbiddens(string text);
}

/// <summary>The names offered at random, and the words that no name may hold.</summary>
public sealed class PlayerNameConfigModel : IPlayerNameConfigModel, IPlayerNameConfigModelInternal
{
    private string[] names = [];
    private string[] forbiddens = [];

    public void SetNames(string text) => names = ReadColumn(text);

    public void SetForbiddens(string text) => forbiddens = ReadColumn(text);

    public string GetRandomName() => names.Length == 0 ? "" : names[System.Random.Shared.Next(names.Length)];

    public bool IsHaveForbiddenWords(string example) => forbiddens.Any(word => example.Contains(word, StringComparison.Ordinal));

    /// <summary>An empty line would be offered as a name, and be found in every name.</summary>
    private static string[] ReadColumn(string text) =>
        [.. text.ToLowerInvariant().Split('\n', StringSplitOptions.TrimEntries).Skip(1).Where(line => line.Length > 0)];
}
