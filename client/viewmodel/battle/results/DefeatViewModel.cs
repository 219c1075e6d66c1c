using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.ViewModel.Battle;

public interface IDefeatViewModel : IResultViewModel
{
    /// <summary>The appearance keys of the surviving enemies, bosses first.</summary>
    IReadOnlyModelItemList<string> Winners { get; }
}

/// <summary>View-model of the window after a defeat, which ends the expedition. Closing the window opens the town.</summary>
public sealed class DefeatViewModel(
    IReadOnlyNestedStateMachine windows, IMainStateMachine places, IBattleModel battle, IMapModel map)
    : ResultViewModel<IDefeatState>(windows), IDefeatViewModel
{
    private readonly ModelItemList<string> winners = [];

    public override IReadOnlyModelItem<string?> CloseTextKey { get; } = new ModelItem<string?>("battle_result_defeat_button");
    public IReadOnlyModelItemList<string> Winners => winners;

    protected override void Enter() => winners.Set(
    [
        .. from enemy in battle.BattleProcess?.EnemiesSquad.Cast<IFightEnemyCreatureModel>() ?? []
           where enemy.IsAlive.Value
           orderby enemy.IsBoss descending
           select enemy.AppearanceKey,
    ]);

    protected override void LeaveBattle()
    {
        map.ResetMap();
        places.Event(BattleState.GoDowntown);
        battle.BattleFinished();
    }
}
