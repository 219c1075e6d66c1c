namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>
/// Compares the version of the rules with that of a record. Older rules must not load records of newer rules, because saving them again
/// would lose the new data.
/// </summary>
public static class LibVersionProvider
{
    // The version of the rules that is saved in player records. Increase it whenever the record gets a new field, because older rules would
    // lose this field. It is separate from the assembly's version, which a build setting could lower.
    private static readonly Version Running = new(1, 22, 10, 0);

    public static Version GetActualLibVersion() => Running;

    public static void Validate(SavedPlayer player)
    {
        if (IsLibVersionLower(player)) throw new LibVersionMismatchException(player.LibVersion);
    }

    public static bool IsLibVersionLower(SavedPlayer player)
    {
        if (player.LibVersion == "") return false;
        if (!Version.TryParse(player.LibVersion, out Version? stored))
            throw new ArgumentException("Can not parse LibVersion in player save");
        return Running < stored;
    }
}
