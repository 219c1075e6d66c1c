using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Fsm.Map;

public interface IMapState : ILaunchSuccedState;

/// <summary>
/// The main state during an expedition, except in battles. Its nested states include the map with the driving or the standing car, and
/// the windows on the map.
/// </summary>
public sealed class MapState(
    INestedStateMachine windows,
    StayOnMapState entry,
    IConnectionPendingState connectionPending,
    IConnectionExitState connectionExit,
    IServiceExitState serviceExit,
    IMapModel map)
    : NestingState(windows, entry, connectionPending, connectionExit, serviceExit), IMapState
{
    public static EventArgs GoDowntown { get; } = new("expedition_godowntown");
    public static EventArgs ToBattle { get; } = new("to_battle");
    public static EventArgs ToBattleAnalyzerWithAnimation { get; } = new("to_battle_analyzer_with_animation");
    public static EventArgs ToBattleWithAnimation { get; } = new("to_battle_with_animation");
    public static EventArgs GoEvacuation { get; } = new("map_goevacuation");
    public static EventArgs GoCamping { get; } = new("map_gocamping");

    public static EntryArgs CheckLootArgs => new("check_loot");

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if ((args as EntryArgs)?.Id == CheckLootArgs.Id) NestedStateMachine.Start<CheckForLootState>();
        else NestedStateMachine.Start<StayOnMapState>();
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ToBattle)) return new Transition<MapToBattleSceneState>();
        if (!args.Is(GoDowntown)) return base.Event(args);

        map.ResetMap();
        return new Transition<MapToMenuSceneState>();
    }

    public override void OnExit()
    {
        SoundManager.RaiseEvent(this, AllSounds.Stop.CarLoop);
        base.OnExit();
    }
}

public sealed class MapToBattleState() : ExitState(MapState.ToBattle);

public sealed class MapExitToDowntownState() : ExitState(MapState.GoDowntown);
