/*
 * Fills the victory window when its state is entered and takes the player back to the map. Enter
 * takes a snapshot of the close button's text key, the heroes and the names of the fallen, while
 * the reward is read through from the battle. Close in the base class calls LeaveBattle only while
 * the window is interactive.
 */
using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.ViewModel.Battle;

public interface IVictoryViewModel : IResultViewModel
{
    IReadOnlyModelItem<IReadOnlyDictionary<CurrencyEnum, int>?> TextReward { get; }

    /// <summary>The surviving heroes.</summary>
    IReadOnlyModelItemList<HeroCard.IHeroViewModel> Heroes { get; }

    /// <summary>The names of the fallen heroes.</summary>
    IReadOnlyModelItemList<string> Fallen { get; }
}

/// <summary>View-model of the window after a victory. It shows the reward, and closing it opens the map.</summary>
public sealed class VictoryViewModel(
    IReadOnlyNestedStateMachine windows, IMainStateMachine places, IBattleModel battle, IMapModelInternal map)
    : ResultViewModel<IVictoryState>(windows), IVictoryViewModel
{
    private readonly ModelItemList<HeroCard.IHeroViewModel> heroes = [];
    private readonly ModelItemList<string> fallen = [];
    private readonly ModelItem<string?> closeTextKey = new(null);

    public override IReadOnlyModelItem<string?> CloseTextKey => closeTextKey;
    public IReadOnlyModelItem<IReadOnlyDictionary<CurrencyEnum, int>?> TextReward => battle.Reward;
    public IReadOnlyModelItemList<HeroCard.IHeroViewModel> Heroes => heroes;
    public IReadOnlyModelItemList<string> Fallen => fallen;

    protected override void Enter()
    {
        closeTextKey.Set(battle.LeavesLoot ? "battle_result_victory_loot" : "battle_result_victory_button");
        heroes.Set([.. map.HeroesOnMap.Select(hero => new HeroCard.HeroViewModel(hero))]);
        // Without a battle process, the list is empty. These names come from the battle's squad,
        // whereas the heroes above come from the map.
        fallen.Set(
        [
            .. from hero in battle.BattleProcess?.HeroesSquad ?? []
               where !hero.IsAlive.Value
               select hero.CreatureModel.Name,
        ]);
    }

    protected override void LeaveBattle()
    {
        // Unlike DefeatViewModel, this does not reset the map first.
        places.Event(BattleState.GoMap);
        battle.BattleFinished();
    }
}
