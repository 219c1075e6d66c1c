using Brassfold.Cinderlot.View.HeroCard;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows the name and health of a living creature at its feet.</summary>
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
