using Cinderlot.Host.Accounts;
using Cinderlot.Host.Records;
using Cinderlot.Host.Sessions;
using Cinderlot.Tests.Support;
using Google.Protobuf.WellKnownTypes;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Tests;

public sealed class HangingDiskTests : IDisposable
{
    private readonly HostFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_save_that_timed_out_is_written_when_the_disk_responds_unless_a_newer_save_exists(bool hasNewerSave)
    {
        using var stores = new Stores(
            new HostSettings { Data = folder.Data }, TimeProvider.System, new Dictionary<PlayerServiceType, IServiceVerifier>());
        Credentials account = await RegisterAsync("Nance"), neighbour = await RegisterAsync("Neighbour");
        using var disk = new ManualResetEventSlim();
        Task hanging = stores.Players.SaveAsync(stores.Players.Load(neighbour.Id), checkOwner: disk.Wait);

        HostedPlayer leaving = Open();
        Task lastSave = SaveAsync(leaving, "last");
        leaving.Release();
        Assert.IsType<TimeoutException>(Assert.Single(stores.Players.Failures).Failure);

        HostedPlayer returned = Open();
        Assert.Equal("last", Read(returned));
        Task newerSave = hasNewerSave ? SaveAsync(returned, "newer") : stores.Players.RetrySaveAsync(account.Id);
        disk.Set();
        await Task.WhenAll(hanging, newerSave);

        await Assert.ThrowsAsync<ObjectDisposedException>(() => lastSave);
        Assert.Empty(stores.Players.Failures);
        Assert.Equal(hasNewerSave ? "newer" : "last", Read(Open()));

        async Task<Credentials> RegisterAsync(string name) =>
            (await stores.Accounts.RegisterAsync(new(name, HostClient.Device))).Credentials;
        HostedPlayer Open() => new(stores.Players.Load(account.Id), account, HostClient.Device, stores, TimeProvider.System);
    }

    private static string Read(HostedPlayer player) => player.ReadObjectData<StringValue>().Value;

    private static Task SaveAsync(HostedPlayer player, string words)
    {
        player.WriteObjectData(new StringValue { Value = words });
        return player.SaveAsync();
    }
}
