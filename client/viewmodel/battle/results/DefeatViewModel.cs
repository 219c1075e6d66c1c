using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.ViewModel.Battle;

public interface IDefeatViewModel : IResultViewModel;

/// <summary>Ends the expedition, and leads back to town.</summary>
public sealed class DefeatViewModel(
    IReadOnlyNestedStateMachine nestedStateMachine, IMainStateMachine stateMachine, IBattleModel battle, IMapModel map)
    : ResultViewModel<IDefeatState>(nestedStateMachine), IDefeatViewModel
{
    protected override void LeaveBattle()
    {
        map.ResetMap();
        stateMachine.Event(BattleState.GoDowntown);
        battle.BattleFinished();
    }
}
