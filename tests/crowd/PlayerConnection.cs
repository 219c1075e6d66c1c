using System.Diagnostics;
using Tarnel.Rpc.Payload;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Crowd;

/// <summary>The connection between a player and the backend. It measures the duration of logins, logouts and regular calls.</summary>
internal sealed class PlayerConnection(Backend backend, Report report)
{
    private HostClient? client;
    private Credentials? account;

    public bool IsConnected => client is not null;
    public PlayerSession Session => client?.GetSession<PlayerSession>() ?? throw new InvalidOperationException("The connection is lost");
    public long? PlayerId => account?.Id;
    public Call? LastCall { get; private set; }

    /// <summary>The number of calls in this session that the server has answered.</summary>
    public int Responses { get; private set; }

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
        Responses = 0;
    }

    public async Task LogOutAsync()
    {
        await TimeAsync("(log out)", async () => await client!.CloseSessionAsync());
        Disconnect();
    }

    public void Disconnect()
    {
        client?.Dispose();
        client = null;
    }

    /// <summary>
    /// Calls a remote method. Returns the pushes before the response, the response, and the following messages about quests.
    /// </summary>
    public async Task<List<object?>> CallAsync(Call call)
    {
        List<object?> messages = [];
        LastCall = call;
        await TimeAsync(call.Method, async () => messages = await Session.CallAsync(call));
        Responses++;

        // Quests send their messages only after the response, so a second call waits for them. Battle turns never affect quests and need no
        // second call.
        if (call.Method == nameof(Calls.BattleTurn)) return messages;
        messages.AddRange(await Session.CallAsync(new Call(nameof(Calls.DailyRewardArenaTimerTick))));
        Responses++;
        return messages;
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
            report.Count(method, error.StatusCode == RemotingException.StatusCodeEnum.Internal ? Outcome.Rejected : Outcome.Lost);
            throw;
        }
    }
}
