using System.Diagnostics;
using Tarnel.Rpc.Payload;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Crowd;

/// <summary>The connection between a player and the backend. It measures the duration of all regular calls.</summary>
internal sealed class Device(Backend backend, Report report)
{
    private HostClient? client;
    private Credentials? account;

    public bool IsConnected => client is not null;
    public Line Line => client?.GetSession<Line>() ?? throw new InvalidOperationException("The connection is lost");
    public long? PlayerId => account?.Id;
    public Call? LastCall { get; private set; }

    /// <summary>The number of calls in this session that the server has answered.</summary>
    public int Answers { get; private set; }

    /// <summary>
    /// Logs in. If the old connection is still open, it stays open until the login is complete, as if the player had changed to another
    /// device.
    /// </summary>
    public async Task LogInAsync()
    {
        using HostClient? former = client;
        client = null;
        await TimeAsync("(connect)", async () => client = await backend.ConnectAsync());
        await TimeAsync(account is null ? "(register, log in)" : "(log in)", () => client!.PlayAsync(account));
        account = client!.Account;
        Answers = 0;
    }

    public async Task LogOutAsync()
    {
        await TimeAsync("(log out)", async () => await client!.CloseSessionAsync());
        HangUp();
    }

    public void HangUp()
    {
        client?.Dispose();
        client = null;
    }

    /// <summary>
    /// Calls a remote method. Returns the pushes before the response, the response, and the following messages about quests.
    /// </summary>
    public async Task<List<object?>> CallAsync(Call call)
    {
        List<object?> heard = [];
        LastCall = call;
        await TimeAsync(call.Method, async () => heard = await Line.CallAsync(call));
        Answers++;

        // Quests react only after the response. A second call ensures that their messages have arrived. Battle turns never affect quests.
        if (call.Method == nameof(Calls.BattleTurn)) return heard;
        heard.AddRange(await Line.CallAsync(new Call(nameof(Calls.DailyRewardArenaTimerTick))));
        Answers++;
        return heard;
    }

    private async Task TimeAsync(string method, Func<Task> call)
    {
        long began = Stopwatch.GetTimestamp();
        try
        {
            await call();
            report.Answered(method, Stopwatch.GetElapsedTime(began));
        }
        catch (RemotingException error)
        {
            report.Count(method, error.StatusCode == RemotingException.StatusCodeEnum.Internal ? Outcome.Refused : Outcome.Lost);
            throw;
        }
    }
}
