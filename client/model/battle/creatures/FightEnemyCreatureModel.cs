using Brassfold.Cinderlot.Model.Creatures.Monster;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>An opponent in a battle. The AI always controls it.</summary>
public sealed class FightEnemyCreatureModel : FightCreatureModel<IEnemy>, IFightEnemyCreatureModel
{
    public FightEnemyCreatureModel(IEnemy enemy, FightCreatureStart start) : base(enemy, start) => SetAutoControl(true);

    public bool IsHero => CreatureModel.IsHero;
    public bool IsBoss => CreatureModel.IsBoss;
}
