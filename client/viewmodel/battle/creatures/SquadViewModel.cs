using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.ViewModel.Battle;

public interface IHeroesSquadViewModel
{
    /// <summary>The player's heroes, sorted by speed. Null while they are hidden.</summary>
    IReadOnlyModelItem<IReadOnlyList<IHeroViewModel>?> Squad { get; }

    /// <summary>The squad in the order selected by the player. In <see cref="Squad"/>, speed determines the order.</summary>
    IEnumerable<IHeroViewModel> InSelectedOrder { get; }
}

public interface IMonsterSquadViewModel
{
    /// <summary>The enemies, or null while they are hidden.</summary>
    IReadOnlyModelItem<IReadOnlyList<IMonsterViewModel>?> Monsters { get; }
}

/// <summary>
/// View-model of one squad in a battle. It updates its creatures in every frame, so that they can report when an attack has
/// reached its targets.
/// </summary>
public abstract class SquadViewModel<TMember> : BaseBindable, ITickable
    where TMember : FightCreatureViewModel
{
    protected SquadViewModel(IBattleModel battle, IReadOnlyNestedStateMachine windows, Func<IEnumerable<TMember>> createMembers)
    {
        Battle = battle;
        Bind(battle.CreaturesVisibility, visible => Show(visible ? [.. createMembers()] : null));
        windows.OnStateChanged += Windows_OnStateChanged;
        OnUnbind(() => windows.OnStateChanged -= Windows_OnStateChanged);
    }

    protected IBattleModel Battle { get; }

    protected ModelItem<IReadOnlyList<TMember>?> Members { get; } = new(null);

    public void Tick()
    {
        if (Members.Value is not { } members) return;
        for (int i = 0; i < members.Count; i++) members[i].Tick();
    }

    private void Show(List<TMember>? members)
    {
        foreach (TMember old in Members.Value ?? []) old.Dispose();
        Members.Set(members);
    }

    private void Windows_OnStateChanged(Type? fromState, Type toState, Args? args)
    {
        if (!toState.IsAssignableTo(typeof(IConnectionPendingState))) return;
        foreach (TMember member in Members.Value ?? []) member.Disconnect();
    }
}

public sealed class HeroesSquadViewModel(IBattleModel battle, IReadOnlyNestedStateMachine windows, FrameClock clock)
    : SquadViewModel<HeroViewModel>(
        battle, windows,
        () => battle.BattleProcess!.HeroesSquad.Select(hero => new HeroViewModel((IFightHeroCreatureModel)hero, battle, clock))),
    IHeroesSquadViewModel
{
    public IReadOnlyModelItem<IReadOnlyList<IHeroViewModel>?> Squad => Members;

    public IEnumerable<IHeroViewModel> InSelectedOrder
    {
        get
        {
            List<ulong> seats = Battle.BattleStateEnum == BattleStateEnum.Arena
                ? PlayerPrefsWrapper.TakeSquadArena()
                : PlayerPrefsWrapper.TakeSquadExpedition();
            return (Members.Value ?? [])
                // IndexOf returns -1 for a hero without a saved slot. As a uint, this is the highest number, so the hero comes last.
                .OrderBy(hero => (uint)seats.IndexOf(hero.CreatureModel.Id))
                .ThenBy(hero => hero.CreatureModel.Id);
        }
    }
}

public sealed class MonsterSquadViewModel(IBattleModel battle, IReadOnlyNestedStateMachine windows, FrameClock clock)
    : SquadViewModel<MonsterViewModel>(
        battle, windows,
        () => battle.BattleProcess!.EnemiesSquad.Select(enemy => new MonsterViewModel((IFightEnemyCreatureModel)enemy, battle, clock))),
    IMonsterSquadViewModel
{
    public IReadOnlyModelItem<IReadOnlyList<IMonsterViewModel>?> Monsters => Members;
}
