namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>The stamp inside a record, which keeps older rules from loading, and then overwriting, what newer ones wrote.</summary>
public static class LibVersionProvider
{
    // Not the assembly's version: stored records bear this one, and no build setting may ever lower it. It rises whenever the record gains
    // a field, which these rules would otherwise drop when they are older.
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
