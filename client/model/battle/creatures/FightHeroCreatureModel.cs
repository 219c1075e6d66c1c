using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>One of the player's heroes in a battle.</summary>
public sealed class FightHeroCreatureModel : FightCreatureModel<IHero>, IFightHeroCreatureModel
{
    public FightHeroCreatureModel(IHero hero, FightCreatureStart start, bool isAutoControll) : base(hero, start) =>
        SetAutoControl(isAutoControll);

    public ulong Id => CreatureModel.Id;

    public void SetAutoBattle(bool value) => SetAutoControl(value);
}
