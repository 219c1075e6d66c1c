using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Host.Sessions;
using Cinderlot.Tests.Support;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

public sealed class UnusedAccountTests : HostTest
{
    [Fact]
    public async Task An_unused_account_is_deleted_after_a_day()
    {
        HostClient player = await PlayAsync();
        await (await ConnectAsync()).RegisterAsync(new RegisterRequest("Nance", HostClient.Device));
        using var records = OpenRecords();
        Assert.Equal(2, records.Number($"SELECT count(*) FROM account"));
        Time.Advance(TimeSpan.FromHours(25));

        for (int i = 0; i < 1200 && records.Number($"SELECT count(*) FROM account") > 1; i++) await Task.Delay(100);
        Assert.Equal(player.Account.Id, Assert.Single(records.Query($"SELECT player_id FROM account", row => row.GetInt64(0))));
    }

    [Fact]
    public async Task An_account_that_was_ever_used_is_not_deleted()
    {
        const PlayerServiceType Service = PlayerServiceType.ServiceTypeFacebook;
        var verifiers = new Dictionary<PlayerServiceType, IServiceVerifier> { [Service] = new SimulatedVerifier(isLoopback: true) };
        using var stores = new Stores(Settings, Time, verifiers);
        var slots = new PlayerSlots();
        Credentials[] accounts = new Credentials[7];
        for (int i = 0; i < accounts.Length; i++)
            accounts[i] = (await stores.Accounts.RegisterAsync(new("Nance", HostClient.Device))).Credentials;
        (Credentials known, Credentials saved, Credentials refused) = (accounts[1], accounts[2], accounts[3]);
        (Credentials bound, Credentials playing, Credentials waiting) = (accounts[4], accounts[5], accounts[6]);

        await stores.Accounts.SaveLoginAsync(known, HostClient.Device);
        await stores.Players.SaveAsync(RecordOf(saved), () => { });
        await stores.Players.SaveAsync(RecordOf(refused), () => { });
        await stores.Players.SaveAsync(RecordOf(refused) with { Data = null, ReplacesRefused = true }, () => { });
        await stores.Bindings.BindAsync(bound, new(Service, "", "secret"), overwrite: false);
        using IDisposable? slot = slots.TryAcquire(playing.Id);
        bool isDiskFull = true;
        await Assert.ThrowsAsync<IOException>(() => stores.Players.SaveAsync(RecordOf(waiting), () =>
        {
            if (!isDiskFull) return;
            isDiskFull = false;
            throw new IOException();
        }));
        Time.Advance(TimeSpan.FromHours(25));
        await new UnusedAccounts(stores, slots, Time).DeleteAsync();

        Assert.Equal([accounts[0]], accounts.Where(account => stores.Accounts.Check(account) != PlayerLoadStatus.Ok));

        PlayerRow RecordOf(Credentials account) => stores.Players.Load(account.Id) with { Data = [1] };
    }
}
