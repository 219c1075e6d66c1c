using Brassfold.Cinderlot.Model.Battle;

namespace Brassfold.Cinderlot.ViewModel.Battle;

/// <summary>View-model of one of the player's heroes in a battle. The player can let the hero fight automatically.</summary>
public sealed class HeroViewModel(IFightHeroCreatureModel hero, IBattleModel battle, FrameClock clock)
    : FightCreatureViewModel(hero, battle, clock), IHeroViewModel
{
    private readonly IFightHeroCreatureModel hero = hero;
    private readonly IBattleModel battle = battle;

    public override bool IsHero => true;
    public ulong Id => hero.Id;
    public IReadOnlyModelItem<decimal> Power => hero.CreatureModel.Power;
    public IReadOnlyModelItem<string> ClassKey => hero.CreatureModel.Class;

    public override void SetAutoBattle(bool flag)
    {
        hero.SetAutoBattle(flag);
        battle.ChangeCreatureAutoBattleFlag(flag, hero);
    }
}
