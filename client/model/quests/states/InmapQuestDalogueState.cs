using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.Model.Fsm;

public interface IInmapQuestDalogueState : IQuestDialogueState;

/// <summary>A dialogue on the map. It may lead to a battle or to another location.</summary>
public sealed class InmapQuestDalogueState : QuestDialogueState, IInmapQuestDalogueState
{
    public static EntryArgs LoadMapArgs => new("go_on_map_from_quest");

    public override Type GetPendingStateType() => typeof(CheckForLootState);

    public override void OnEnter(Args? args)
    {
        if (args is BackStateEntryLayerArgs back)
        {
            // The base method is not called, so the state keeps its layer and does not take the one from the arguments.
            BackTransition = new Transition<IState, EntryArgs>(back.BackState, back.EntryArgs);
            LogStateName();
        }
        else
        {
            base.OnEnter(args);
        }
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(MapState.ToBattle)) return new Transition<MapToBattleState>();
        return args.Is(OnMapState.StartLoading) ? new Transition<MapLoadingState, EntryArgs>(LoadMapArgs) : base.Event(args);
    }
}

public interface IQuestDalogueState : INestedState;

/// <summary>A dialogue above the expedition screen.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class QuestDalogueState : NestedState, IQuestDalogueState, IExpeditionState;
