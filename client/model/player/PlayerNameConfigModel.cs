namespace Brassfold.Cinderlot.Model;

public interface IPlayerNameConfigModel
{
    /// <param name="example">In small letters; what is written in capitals is overlooked.</param>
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
    private ForbiddenWords forbiddens = new([]);

    /// <remarks>An empty line would be offered as a name.</remarks>
    public void SetNames(string text) =>
        names = [.. text.ToLowerInvariant().Split('\n', StringSplitOptions.TrimEntries).Skip(1).Where(line => line.Length > 0)];

    public void SetForbiddens(string text) => forbiddens = ForbiddenWords.Read(text);

    public string GetRandomName() => names.Length == 0 ? "" : names[System.Random.Shared.Next(names.Length)];

    public bool IsHaveForbiddenWords(string example) => forbiddens.AreInSmallLetters(example);
}
