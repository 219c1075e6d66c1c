namespace Brassfold.Cinderlot.Lib;

// PENDING(quests)
public sealed partial class ServerSession
{
    internal void SetBattleEnded(bool win) => log.Debug($"Battle ended {win}");

    internal void SetLocationEntered(string locationID, Model.Quests.SquadInfo squadInfo) => modelPlayer.Quests.LocationEntered(locationID, squadInfo);
}
