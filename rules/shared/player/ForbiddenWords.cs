namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Checks names for forbidden words, regardless of upper and lower case.</summary>
/// <remarks>
/// A "_" in a forbidden word also matches a digit, and the beginning or end of the name: "_darn_" matches "Darn_99", but not "Darnell".
/// </remarks>
public sealed class ForbiddenWords(IEnumerable<string> words)
{
    // Leaves out empty words and those that consist only of "_", because every name contains them.
    private readonly string[] words = [.. words.Where(word => word.Trim('_') != "").Select(word => word.ToLowerInvariant())];

    /// <param name="table">The text of PlayerNameForbiddens.csv, whose first line is the header.</param>
    public static ForbiddenWords Read(string table) => new(table.Split('\n', StringSplitOptions.TrimEntries).Skip(1));

    public bool AreIn(string name) => AreInSmallLetters(name.ToLowerInvariant());

    /// <summary>
    /// Returns whether a lowercase name contains a forbidden word. For names with capital letters, call <see cref="AreIn"/>.
    /// </summary>
    public bool AreInSmallLetters(string name)
    {
        string letters = $"_{string.Concat(name.Select(letter => char.IsAsciiDigit(letter) ? '_' : letter))}_";
        return words.Any(word => name.Contains(word, StringComparison.Ordinal) || letters.Contains(word, StringComparison.Ordinal));
    }
}
