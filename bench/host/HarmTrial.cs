using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using Cinderlot.Tests.Support;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Bench.Host;

/// <summary>
/// Ends the host again and again, half of the times while it starts, and then has a bad disk harm one of its files. Every save that was
/// answered must be there afterwards, and whole, and whoever was told that he is deleted must stay so.
/// </summary>
internal sealed class HarmTrial
{
    private const int Players = 50;
    private const int LongestPlay = 1500;

    private readonly Saver[] savers = [.. Enumerable.Range(0, Players).Select(_ => new Saver())];
    private readonly ConcurrentBag<Saver> losers = [];
    private readonly List<Credentials> deleted = [];

    private Credentials nextToLeave;
    private int returned;
    private TimeSpan startTime = TimeSpan.FromSeconds(1);
    private int startsWithDamage;
    private string lastLoss = "";

    // The last host is left alone, and everybody only looks at what he has.
    private bool isLast;
    private volatile bool isOver;

    private int Answered => savers.Concat(losers).Sum(saver => saver.Answered);

    public async Task<bool> RunAsync(int rounds)
    {
        using var folder = new HostFolder();
        for (int round = 1; round <= rounds; round++)
        {
            // Before a save was answered, nobody can have mended the last harm, and no host bears two at once.
            int before = Answered;
            do await PlayAsync(folder);
            while (Answered == before);

            // Here a start may be cut off that has nothing to mend.
            if (Random.Shared.Next(2) == 0) await PlayAsync(folder);
            Console.WriteLine($"{round}: {BadDisk.Harm(folder.Data)}");
        }

        isLast = true;
        await PlayAsync(folder);
        Console.WriteLine($"{rounds} harms, and {startsWithDamage} starts that told of damage");
        Console.WriteLine($"{Answered} saves were answered, and {losers.Count} players have lost some");
        Console.WriteLine($"{deleted.Count} players were deleted, and {returned} were there again");
        return losers.IsEmpty && returned == 0;
    }

    private async Task PlayAsync(HostFolder folder)
    {
        int losersBefore = losers.Count;
        using var host = new HostProcess(folder);
        isOver = false;
        Task<string> playing = PlayUntilOverAsync(host);
        TimeSpan life = Random.Shared.Next(2) == 0
            ? startTime * (0.4 + 0.8 * Random.Shared.NextDouble()) // it opens its records halfway
            : startTime + TimeSpan.FromMilliseconds(Random.Shared.Next(LongestPlay));
        await Task.WhenAny(playing, Task.Delay(isLast ? Timeout.InfiniteTimeSpan : life));

        isOver = true;
        if (Random.Shared.Next(6) == 0) host.Process.StandardInput.Close();
        else host.Process.Kill();
        if (host.Skipped.Append(await playing).Any(log => log.Contains("The records were"))) startsWithDamage++;
        await host.ExitCodeAsync();
        if (losers.Count > losersBefore) Console.WriteLine($"{losers.Count - losersBefore} players have lost saves: {lastLoss}");
    }

    /// <returns>What the host has written since it was ready.</returns>
    private async Task<string> PlayUntilOverAsync(HostProcess host)
    {
        try
        {
            long began = Stopwatch.GetTimestamp();
            IPEndPoint address = await host.ReadyAsync();
            startTime = Stopwatch.GetElapsedTime(began);
            Task<string> log = host.Process.StandardOutput.ReadToEndAsync();
            await Task.WhenAll([LeaveAsync(address), .. Enumerable.Range(0, Players).Select(number => SaveAsync(number, address))]);
            return isLast ? "" : await log;
        }
        catch (InvalidOperationException) when (isOver)
        {
            return ""; // it was not even ready
        }
    }

    private async Task SaveAsync(int number, IPEndPoint address)
    {
        Saver saver = savers[number];
        try
        {
            if (!await saver.ReturnAsync(address)) throw new InvalidDataException("another record was there");
            if (isLast) return;
            await saver.SaveUntilCutOffAsync();
            if (!isOver) throw new InvalidDataException("the host saves him no more");
        }
        catch (Exception error)
        {
            if (isOver) return;
            lastLoss = error.Message;
            losers.Add(saver);
            savers[number] = new Saver();
        }
    }

    /// <summary>One player after the other leaves for good, and a new one comes for him.</summary>
    private async Task LeaveAsync(IPEndPoint address)
    {
        try
        {
            using HostClient client = await HostClient.ConnectAsync(address);
            foreach (Credentials account in deleted)
                if (await client.DeleteAccount(account) == AccountDeletionStatus.DeleteSuccess) returned++;

            for (; !isLast; await Task.Delay(50))
            {
                if (await client.DeleteAccount(nextToLeave) == AccountDeletionStatus.DeleteSuccess) deleted.Add(nextToLeave);
                nextToLeave = (await client.RegisterAsync(new RegisterRequest("Leaver", HostClient.Device))).Credentials;
            }
        }
        catch (Exception) when (isOver)
        {
            // Whoever was not answered may be there or not.
        }
    }
}
