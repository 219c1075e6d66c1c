namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>What no player may have in his name, in any case.</summary>
/// <remarks>
/// A "_" at the edge of a word stands for whatever is no letter, also for the name's own edge: "_darn_" is in "Darn_99", not in "Darnell".
/// </remarks>
public sealed class ForbiddenWords(IEnumerable<string> words)
{
    // An empty line would be found in every name.
    private readonly string[] words = [.. words.Where(word => word != "").Select(word => word.ToLowerInvariant())];

    /// <param name="table">The text of PlayerNameForbiddens.csv.</param>
    public static ForbiddenWords Read(string table) => new(table.Split('\n', StringSplitOptions.TrimEntries).Skip(1));

    public bool AreIn(string name) => AreInSmallLetters(name.ToLowerInvariant());

    /// <summary>Overlooks what is written in capitals.</summary>
    public bool AreInSmallLetters(string name)
    {
        string letters = $"_{string.Concat(name.Select(letter => char.IsAsciiDigit(letter) ? '_' : letter))}_";
        return words.Any(word => name.Contains(word, StringComparison.Ordinal) || letters.Contains(word, StringComparison.Ordinal));
    }
}
