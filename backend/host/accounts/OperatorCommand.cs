using System.Globalization;
using Cinderlot.Host.Records;
using Microsoft.Data.Sqlite;
using Zelkor.Proto.Data;

namespace Cinderlot.Host.Accounts;

/// <summary>Executes a command of the operator while the host is stopped, such as <c>block 12</c>.</summary>
internal static class OperatorCommand
{
    /// <returns>The result, to be shown to the operator.</returns>
    public static async Task<string> ExecuteAsync(string[] command, HostSettings settings)
    {
        if (command is not ["block" or "unblock" or "delete", var number]
            || !long.TryParse(number, CultureInfo.InvariantCulture, out long playerId))
            throw new HostStartException("Unknown command. Use block, unblock or delete with the ID of a player, such as block 12");

        // If neither the database file nor its copy exists, opening them would create an empty database. So this is checked first.
        string records = Path.Combine(settings.Data, Database.FileName);
        try
        {
            if (!File.Exists(records + ".copy")) File.GetAttributes(records);
        }
        catch (IOException)
        {
            throw new HostStartException($"There are no records in {settings.Data}. Check --data");
        }

        using var stores = new Stores(settings, TimeProvider.System, new Dictionary<PlayerServiceType, IServiceVerifier>());
        if (stores.Database.LastRecovery is { } recovery) Console.Error.WriteLine(recovery);

        if (stores.Accounts.Find(playerId) is not var (nickname, isBlocked))
        {
            if (command[0] != "delete") throw new HostStartException($"There is no player {playerId}");

            // An earlier delete command may have left deleted data in the files, because it was interrupted or had too little disk space.
            // So the data is removed now.
            if (TryCompact(stores) is { } remains) throw new HostStartException($"There is no player {playerId}, but {remains}");
            return $"There is no player {playerId}. Data of deleted players was removed from the files";
        }

        switch (command[0])
        {
            case "block":
                await stores.Accounts.BlockAsync(playerId);
                return $"{nickname} ({playerId}) is blocked";
            case "unblock":
                await stores.Accounts.UnblockAsync(playerId);
                return $"{nickname} ({playerId}) can log in again";
            default:
                // Players must be blocked first, so that a typing error in the ID does not delete another player.
                if (!isBlocked) throw new HostStartException($"Before you delete {nickname} ({playerId}), block this player");
                await stores.DeleteAccountAsync(playerId);
                string done = $"{nickname} ({playerId}) is deleted";
                return TryCompact(stores) is { } remaining ? $"{done}, but {remaining}" : done;
        }
    }

    /// <returns>Explains why the files may still contain deleted data, or null if they were compacted.</returns>
    private static string? TryCompact(Stores stores)
    {
        try
        {
            stores.Database.Compact();
            return null;
        }
        catch (SqliteException error)
        {
            string cause = StorageDiagnosis.Of(error) == StorageProblem.DiskFull
                ? "there is not enough free space on the disk or in the system's temporary folder."
                : error.Message;
            return $"the files may still contain deleted data, because they could not be compacted: {cause} "
                + "To remove this data, solve the problem and run the same command again";
        }
    }
}
