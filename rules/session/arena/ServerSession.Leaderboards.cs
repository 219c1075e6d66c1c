using Brassfold.Cinderlot.Lib.Model.Arena;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Sends the leaderboards and renames the player.
public partial class ServerSession
{
    private Leaderboards Leaderboards => new(Arena, Context.DataLayer);

    [RemotingMethod(nameof(Calls.UpdateLeadearboard))]
    public async Task UpdateLeadearboard(int type)
    {
        // The client reports the end of a season only in the arena, but this leaderboard opens in town. Without this call, the player's
        // rating of the last season would be compared with the few players of the new one, and he could see himself in first place.
        if ((LeaderboardType)type == LeaderboardType.Global) SeasonTimerTick();

        Send(Pushes.UpdateLeadearboardResult, await Leaderboards.Open((LeaderboardType)type));
    }

    [RemotingMethod(nameof(Calls.ShowNext))]
    public async Task ShowNext(Msg.LeaderboardShowNextRequest request) =>
        Send(
            Pushes.ShowNextResult,
            await Leaderboards.ShowNext((LeaderboardType)request.LeaderboardType, request.Up, request.StartPosition));

    [RemotingMethod(nameof(Calls.RenamePlayer))]
    public async Task<bool> RenamePlayer(string name)
    {
        if (new ForbiddenWords(stuff.Get<PlayerNameForbidden>().Select(row => row.Text)).AreIn(name))
            throw new ArgumentException($"RenamePlayer forbidden `{name}`");
        if (!PlayerNames.IsAllowed(name)) throw new ArgumentException($"RenamePlayer mismatch `{name}`");

        if (!await player.TryRenameAsync(name)) return false;

        modelPlayer.PlayerInfo.IsNameSelected = true;
        Arena.Dirty = true; // the record does not contain the name, so it may be unchanged and would otherwise not be saved
        RequestCheckpoint();
        return true;
    }
}
