using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>An opponent on the battlefield: a monster, or in the arena another player's hero.</summary>
public sealed class MonsterViewModel(IFightEnemyCreatureModel enemy, IBattleModel battle, FrameClock clock)
    : FightCreatureViewModel(enemy, battle, clock), IMonsterViewModel
{
    public override bool IsHero { get; } = enemy.IsHero;
    public bool IsBoss { get; } = enemy.IsBoss;

    public override void SetAutoBattle(bool flag) => throw new InvalidOperationException("monsters always have auto");
}
