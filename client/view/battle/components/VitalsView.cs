using Brassfold.Cinderlot.View.HeroCard;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Name and health at a creature's feet, for as long as it has any.</summary>
public sealed class VitalsView : FightCreatureViewComponent
{
    private NameView nameView = null!;
    private HealthView healthView = null!;

    public override void Setup(IFightCreatureViewModel creature, IBattleViewModel battle)
    {
        Unbind();
        nameView.Initialize(creature);
        healthView.Initialize(creature);
        Bind(creature.Alive, Owner.SetActive);
    }
}
