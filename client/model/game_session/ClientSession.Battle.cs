namespace Brassfold.Cinderlot.Model.Client;

// PENDING(fight): replace this whole file
public partial interface IClientSession
{
    Task InitializeBattleOnMapData();
}

public sealed partial class ClientSession
{
    public Task InitializeBattleOnMapData() => Task.CompletedTask;
}
