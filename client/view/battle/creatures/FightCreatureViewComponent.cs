using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows one aspect of a creature in a fight. Its cards and its figure are made of such parts.</summary>
public abstract class FightCreatureViewComponent : BaseBindableBehaviour
{
    public abstract void Setup(IFightCreatureViewModel creature, IBattleViewModel battle);
}
