using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private sealed partial class DeveloperSession
    {
        [RemotingMethod(nameof(Calls.GetSquads))]
        public Msg.TSquadsResponse GetSquads() => new(stuff.Get<DungeonMobSquadsTable>()
            .Select(squad => new Msg.TSquadResponse(squad.SquadKey, squad.Key, (int)squad.ThreatLevel)));

        [RemotingMethod(nameof(Calls.ForceBattle))]
        public void ForceBattle(Msg.TBattleRequest request)
        {
            MapInfo map = modelPlayer.Map.GetCurrent();
            if (modelPlayer.Battle.IsRunning) return;
            if (!stuff.Get<MonsterSquadTable>().Has(request.SquadKey)) throw new ArgumentException($"There is no squad {request.SquadKey}");

            // The opponent is placed in the car's own cell. This cell normally contains no monster, so a victory removes none from the map.
            SetOpponent(
                new MonsterChip(request.SquadKey, isHidden: false, (ThreatLevelEnum)request.ThreatLevel, map.PlayerPosition),
                Battle.MapEnrageKey);
        }
    }
}
