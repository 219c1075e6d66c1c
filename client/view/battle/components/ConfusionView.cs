using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows an icon above a confused enemy, which may attack its own squad.</summary>
public sealed class ConfusionView : FightCreatureViewComponent
{
    private SceneObject confusionEffect = null!;

    public override void Setup(IFightCreatureViewModel creature, IBattleViewModel battle)
    {
        Unbind();
        BindWithoutArgument(creature.Alive, Refresh, invokeOnStart: false);
        BindWithoutArgument(creature.IsConfused, Refresh);

        void Refresh() => confusionEffect.SetActive(creature.IsConfused.Value && creature.Alive.Value);
    }
}
