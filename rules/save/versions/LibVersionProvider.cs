namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Prevents older rules from loading a record of newer rules, because saving it again would lose the new data.</summary>
public static class LibVersionProvider
{
    // This is not the assembly's version, because stored records contain it and no build setting may lower it. Increase it whenever the
    // record gets a new field, because older rules would lose this field.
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
