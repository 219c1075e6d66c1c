using Google.Protobuf;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Logging;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The battles of a car's crew against the monsters of a map.</summary>
public sealed class MapBattleContext(
    Player modelPlayer, SessionCreationContextServer context, ServerSession serverSession, IRandom random, IStuff stuff, IUserLogger log)
    : BattleContext(modelPlayer, context, random, stuff)
{
    // The state from which the client last took the battle up. With the reported turns, it lets us replay a disagreement. It is long,
    // so only the first one writes it down: a changed client can go on to disagree for ever.
    private Save.V16.BattleLog? currentBattleLog;

    protected override string EnemyKey => Battle.Monster!.Key;

    private Heroes Crew => ModelPlayer.Garage.Cars[ModelPlayer.Map.MapInfo!.CurrentCarIndex].ReservedHeroes;

    public override Msg.BattleInitData GetBattleStartData()
    {
        SendAnalytics("BattleRestore");
        return GetStartBattleResponse();
    }

    public override Msg.BattleEndResponse BattleEnd(bool isWin)
    {
        RequireResult(isWin);
        Msg.BattleEndResponse response = serverSession.MapBattleEnd(Process);
        SendAnalytics("BattleEnd", isWin ? "win" : "lose");
        return response;
    }

    public override void ChangeAutoControlHero(Msg.ChangeAutoControlRequest request) =>
        Crew.First(hero => hero.Id == request.HeroId).IsAutoControl = request.Value;

    protected override Msg.BattleInitData GetStartBattleResponse()
    {
        currentBattleLog = new Save.V16.BattleLog
        {
            Battle = Data.Data.GetBattle(Battle),
            HeroesInBattle = { Crew.Select(Data.Data.ConvertHeroToSave) },
        };
        return base.GetStartBattleResponse();
    }

    protected override void OnError()
    {
        SendAnalytics("BattleError");
        if (currentBattleLog is null) return;

        log.Error("Battle error data: " + Convert.ToBase64String(currentBattleLog.ToByteArray()));
        currentBattleLog = null;
    }
}
