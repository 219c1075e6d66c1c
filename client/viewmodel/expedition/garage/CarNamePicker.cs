namespace Brassfold.Cinderlot.ViewModel.Expedition;

/// <summary>
/// Selects a random name for a car, which consists of two words. Until the game is closed, a name repeats only after all others.
/// </summary>
internal sealed class CarNamePicker
{
    private readonly HashSet<(string Prefix, string Suffix)> used = [];

    public (string Prefix, string Suffix) Draw(IReadOnlyList<string> prefixes, IReadOnlyList<string> suffixes)
    {
        (string, string)[] all = [.. from prefix in prefixes from suffix in suffixes select (prefix, suffix)];
        if (all.Length == 0) throw new InvalidOperationException("Either prefixes or suffixes is empty");

        (string, string)[] choice = all.Except(used).ToArray() is [_, ..] fresh ? fresh : all;
        (string, string) name = choice[System.Random.Shared.Next(choice.Length)];
        used.Add(name);
        return name;
    }
}
