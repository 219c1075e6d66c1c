using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public sealed partial class ServerSession
{
    private bool pushesMuted;
    private IWallet wallet => modelPlayer.Wallet;

    // PENDING(session): loading, the snapshot and the save follow.
    [RemotingMethod]
    public Task<Msg.PlayerInitData> GetInitializePlayerData()
    {
        pushesMuted = true;
        modelPlayer = new Player(new ModelServices(stuff, clock, random, ingameEvents, stuffHelper, itemFactory));
        modelPlayer.PlayerInfo.PlayerId = player.Id;
        SessionStartAnalytics();
        pushesMuted = false;
        return Task.FromResult(new Msg.PlayerInitData { TutorialsResponse = GetTutorialsStartData() });
    }
}
