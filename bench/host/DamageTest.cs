using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using Cinderlot.Tests.Support;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Bench.Host;

/// <summary>
/// Stops the host repeatedly, mostly by killing it and often during its start, and damages one of its files in between. After each start,
/// every confirmed save must exist and be complete, and every player whose deletion was confirmed must stay deleted.
/// </summary>
internal sealed class DamageTest
{
    private const int Players = 50;
    private const int MaxPlayTime = 1500;

    private readonly Saver[] savers = [.. Enumerable.Range(0, Players).Select(_ => new Saver())];
    private readonly ConcurrentBag<Saver> lostPlayers = [];
    private readonly List<Credentials> deleted = [];

    private Credentials nextToDelete;
    private int restored;
    private TimeSpan startTime = TimeSpan.FromSeconds(1);
    private int startsWithDamage;
    private string lastLoss = "";

    // Whether this is the last round. The players then only check their records, and the host runs until all of them have finished.
    private bool isLast;
    private volatile bool isOver;

    private int ConfirmedSaves => savers.Concat(lostPlayers).Sum(saver => saver.ConfirmedSaves);

    public async Task<bool> RunAsync(int rounds)
    {
        using var folder = new HostFolder();
        for (int round = 1; round <= rounds; round++)
        {
            // If both database files were damaged, players could lose confirmed saves. Therefore, the players first continue until the
            // host confirms another save, which shows that it has repaired the previous damage.
            int before = ConfirmedSaves;
            do await PlayAsync(folder);
            while (ConfirmedSaves == before);

            // In half of the rounds, starts and stops the host once more before the next file is damaged.
            if (Random.Shared.Next(2) == 0) await PlayAsync(folder);
            Console.WriteLine($"{round}: {DiskDamage.Apply(folder.Data)}");
        }

        isLast = true;
        await PlayAsync(folder);
        Console.WriteLine($"{rounds} damaged files, and {startsWithDamage} starts that reported damage");
        Console.WriteLine($"{ConfirmedSaves} saves were confirmed, and {lostPlayers.Count} players have lost some of them");
        Console.WriteLine($"{deleted.Count} players were deleted, and {restored} of them still existed");
        return lostPlayers.IsEmpty && restored == 0;
    }

    private async Task PlayAsync(HostFolder folder)
    {
        int lostBefore = lostPlayers.Count;
        using var host = new HostProcess(folder);
        isOver = false;
        Task<string> playing = PlayUntilOverAsync(host);
        TimeSpan life = Random.Shared.Next(2) == 0
            ? startTime * (0.4 + 0.8 * Random.Shared.NextDouble()) // mostly stops the host during its start
            : startTime + TimeSpan.FromMilliseconds(Random.Shared.Next(MaxPlayTime));
        await Task.WhenAny(playing, Task.Delay(isLast ? Timeout.InfiniteTimeSpan : life));

        isOver = true;
        if (Random.Shared.Next(6) == 0) host.Process.StandardInput.Close();
        else host.Process.Kill();
        if (host.Skipped.Append(await playing).Any(log => log.Contains("The records were"))) startsWithDamage++;
        await host.ExitCodeAsync();
        if (lostPlayers.Count > lostBefore) Console.WriteLine($"{lostPlayers.Count - lostBefore} players have lost saves: {lastLoss}");
    }

    /// <returns>What the host has logged since it was ready. Empty in the last round.</returns>
    private async Task<string> PlayUntilOverAsync(HostProcess host)
    {
        try
        {
            long began = Stopwatch.GetTimestamp();
            IPEndPoint address = await host.ReadyAsync();
            startTime = Stopwatch.GetElapsedTime(began);
            Task<string> log = host.Process.StandardOutput.ReadToEndAsync();
            await Task.WhenAll([DeletePlayersAsync(address), .. Enumerable.Range(0, Players).Select(number => SaveAsync(number, address))]);
            return isLast ? "" : await log;
        }
        catch (InvalidOperationException) when (isOver)
        {
            return ""; // the host was killed before it was ready
        }
    }

    private async Task SaveAsync(int number, IPEndPoint address)
    {
        Saver saver = savers[number];
        try
        {
            if (!await saver.ReturnAsync(address)) throw new InvalidDataException("the record was outdated or incomplete");
            if (isLast) return;
            await saver.SaveUntilCutOffAsync();
            if (!isOver) throw new InvalidDataException("the host stopped saving this player");
        }
        catch (Exception error)
        {
            if (isOver) return;
            lastLoss = error.Message;
            lostPlayers.Add(saver);
            savers[number] = new Saver();
        }
    }

    /// <summary>Deletes one player after the other, and registers a new one for each.</summary>
    private async Task DeletePlayersAsync(IPEndPoint address)
    {
        try
        {
            using HostClient client = await HostClient.ConnectAsync(address);
            foreach (Credentials account in deleted)
                if (await client.DeleteAccount(account) == AccountDeletionStatus.DeleteSuccess) restored++;

            for (; !isLast; await Task.Delay(50))
            {
                if (await client.DeleteAccount(nextToDelete) == AccountDeletionStatus.DeleteSuccess) deleted.Add(nextToDelete);
                nextToDelete = (await client.RegisterAsync(new RegisterRequest("Leaver", HostClient.Device))).Credentials;
            }
        }
        catch (Exception) when (isOver)
        {
            // The host was stopped. If a deletion was in progress and not confirmed, the player may or may not exist.
        }
    }
}
