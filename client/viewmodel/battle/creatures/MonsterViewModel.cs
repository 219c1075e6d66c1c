using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>View-model of an enemy in a battle: a monster or, in the arena, a hero.</summary>
public sealed class MonsterViewModel(IFightEnemyCreatureModel enemy, IBattleModel battle, FrameClock clock)
    : FightCreatureViewModel(enemy, battle, clock), IMonsterViewModel
{
    public override bool IsHero { get; } = enemy.IsHero;
    public bool IsBoss { get; } = enemy.IsBoss;

    public override void SetAutoBattle(bool flag) => throw new InvalidOperationException("monsters always have auto");
}
