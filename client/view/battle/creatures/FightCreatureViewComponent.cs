using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows one aspect of a creature in a battle, such as its health. Hero cards and enemies consist of such components.</summary>
public abstract class FightCreatureViewComponent : BaseBindableBehaviour
{
    public abstract void Setup(IFightCreatureViewModel creature, IBattleViewModel battle);
}
