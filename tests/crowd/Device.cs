using System.Diagnostics;
using Tarnel.Rpc.Payload;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Crowd;

/// <summary>A player's way to his account. It times every honest call for the report.</summary>
internal sealed class Device(Backend backend, Report report)
{
    private HostClient? client;
    private Credentials? account;

    public bool IsConnected => client is not null;
    public Line Line => client?.GetSession<Line>() ?? throw new InvalidOperationException("The connection is lost");
    public long? PlayerId => account?.Id;
    public Call? LastCall { get; private set; }

    /// <summary>How many calls of this session have been answered.</summary>
    public int Answers { get; private set; }

    /// <summary>A connection that is still open stays so until the login is through, as that of another device would.</summary>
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

    /// <summary>The pushes that came before the answer, the answer, and what the quests make of it.</summary>
    public async Task<List<object?>> CallAsync(Call call)
    {
        List<object?> heard = [];
        LastCall = call;
        await TimeAsync(call.Method, async () => heard = await Line.CallAsync(call));
        Answers++;

        // The quests react behind the answer. What they say is there once the server has answered again. A turn never moves them.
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
