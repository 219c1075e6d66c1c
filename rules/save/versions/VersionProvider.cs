using Zelkor.ZelkorLib.Data.Backend;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>
/// Determines the schema version of player records and compares it with the version that the host saves beside each record. The version
/// number is 1.n for version n of the schema.
/// </summary>
public static class VersionProvider
{
    public static Version Newest { get; } = GetVersion(typeof(SavedPlayer));

    /// <summary>Returns the player's stored record, migrated to the newest version. The stored record itself does not change.</summary>
    public static SavedPlayer GetActual(IPlayer player, IStuff stuff) => IsVersionHigher(typeof(SavedPlayer), player)
        ? throw new DataVersionMismatchException(typeof(SavedPlayer), player)
        : Get.Newest(player, stuff);

    public static bool IsVersionHigher(Type type, IPlayer player) => player.DataVersion.Minor > GetVersion(type).Minor;

    public static Version GetVersion(Type type) =>
        type.IsMessage() ? new Version(1, type.GetMessageVersion()) : throw new InvalidOperationException("type is not a message");

    public static void SetVersion(Type type, IPlayer player) => player.DataVersion = GetVersion(type);
}
