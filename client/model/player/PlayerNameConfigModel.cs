namespace Brassfold.Cinderlot.Model;

public interface IPlayerNameConfigModel
{
    /// <summary>Returns whether a name contains a forbidden word.</summary>
    /// <param name="example">The name in lower case. Words in upper case are not found.</param>
    bool IsHaveForbiddenWords(string example);
    string GetRandomName();
}

public interface IPlayerNameConfigModelInternal
{
    void SetNames(string text);
    void SetForbiddens(string text);
}

/// <summary>Provides random names and checks a player's name for forbidden words.</summary>
public sealed class PlayerNameConfigModel : IPlayerNameConfigModel, IPlayerNameConfigModelInternal
{
    private string[] names = [];
    private ForbiddenWords forbiddens = new([]);

    /// <summary>Sets the random names from a table with one name per line.</summary>
    /// <remarks>Empty lines are left out, because they would be offered as names.</remarks>
    public void SetNames(string text) =>
        names = [.. text.ToLowerInvariant().Split('\n', StringSplitOptions.TrimEntries).Skip(1).Where(line => line.Length > 0)];

    public void SetForbiddens(string text) => forbiddens = ForbiddenWords.Read(text);

    public string GetRandomName() => names.Length == 0 ? "" : names[System.Random.Shared.Next(names.Length)];

    public bool IsHaveForbiddenWords(string example) => forbiddens.AreInSmallLetters(example);
}
