using Google.Protobuf;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Logging;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Runs the battles between a car's crew and the monsters on a map.</summary>
public sealed class MapBattleContext(
    Player modelPlayer, SessionCreationContextServer context, ServerSession serverSession, IRandom random, IStuff stuff, IUserLogger log)
    : BattleContext(modelPlayer, context, random, stuff)
{
    // The battle's state when the client last received it, usually at the start or after a reconnect. OnError logs this state, so that
    // developers can replay the battle. The state is long, and a modified client could cause any number of errors. It is therefore logged
    // only once until the client receives the battle again.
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
