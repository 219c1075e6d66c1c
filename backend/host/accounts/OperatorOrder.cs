using System.Globalization;
using Cinderlot.Host.Records;
using Microsoft.Data.Sqlite;
using Zelkor.Proto.Data;

namespace Cinderlot.Host.Accounts;

/// <summary>What the operator does about a player while the host is stopped, such as "block 12".</summary>
internal static class OperatorOrder
{
    /// <returns>What has been done, and to whom.</returns>
    public static async Task<string> CarryOutAsync(string[] order, HostSettings settings)
    {
        if (order is not ["block" or "unblock" or "delete", var number]
            || !long.TryParse(number, CultureInfo.InvariantCulture, out long playerId))
            throw new HostStartException("An order reads like block 12, unblock 12 or delete 12");

        // Missing records would be begun anew.
        string records = Path.Combine(settings.Data, Database.FileName);
        try
        {
            if (!File.Exists(records + ".copy")) File.GetAttributes(records);
        }
        catch (IOException)
        {
            throw new HostStartException($"There are no records in {settings.Data}");
        }

        using var stores = new Stores(settings, TimeProvider.System, new Dictionary<PlayerServiceType, IServiceVerifier>());
        if (stores.Rescue is { } rescue) Console.Error.WriteLine(rescue);

        if (stores.Accounts.Find(playerId) is not var (nickname, isBlocked))
        {
            if (order[0] != "delete") throw new HostStartException($"There is no player {playerId}");

            // The same order may have deleted him before, and been cut off or found no room to pack what was left.
            if (TryPack(stores) is { } left) throw new HostStartException($"There is no player {playerId}, but {left}");
            return $"There is no player {playerId}, also not in the free space of the files";
        }

        switch (order[0])
        {
            case "block":
                await stores.Accounts.BlockAsync(playerId);
                return $"{nickname} ({playerId}) is blocked";
            case "unblock":
                await stores.Accounts.UnblockAsync(playerId);
                return $"{nickname} ({playerId}) is let in again";
            default:
                // A slip in the number would cost somebody else his town.
                if (!isBlocked) throw new HostStartException($"Block {nickname} ({playerId}) first");
                await stores.DeleteAccountAsync(playerId);
                string done = $"{nickname} ({playerId}) is deleted";
                return TryPack(stores) is { } rest ? $"{done}, but {rest}" : done;
        }
    }

    /// <returns>What stays in the files, and why; null if nothing does.</returns>
    private static string? TryPack(Stores stores)
    {
        try
        {
            stores.Pack();
            return null;
        }
        catch (SqliteException error)
        {
            string cause = StorageDiagnosis.Of(error) == StorageTrouble.DiskFull
                ? "there is too little room on the disk, or on the one with the system's temporary files."
                : error.Message;
            return $"some of what he had may stay in the free space of the files, which could not be packed: {cause} Once they can, the same "
                + "order removes that, too";
        }
    }
}
