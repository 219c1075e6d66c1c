using Brassfold.Cinderlot.ViewModel.Battle;
using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Marks each creature that the player can choose as the target of the selected skill.</summary>
public sealed class AimView : FightCreatureViewComponent
{
    private Animator Animator => Get<Animator>()!;

    public override void Setup(IFightCreatureViewModel creature, IBattleViewModel battle)
    {
        Unbind();
        Bind(creature.MarkAsTarget, OnMarkChanged, invokeOnStart: creature.MarkAsTarget.Value);
        Bind(creature.Alive, OnAliveChange, invokeOnStart: false);
        creature.Targeted += OnTargeted;
        OnUnbind(() => creature.Targeted -= OnTargeted);
    }

    private void OnMarkChanged(bool isTarget)
    {
        if (isTarget) Animator.Play("show");
        else Hide();
    }

    private void OnTargeted() => Animator.Play("select");

    /// <summary>
    /// Hides the mark. Does nothing while the mark flashes on the chosen target, because that animation fades the mark out.
    /// </summary>
    private void Hide()
    {
        if (Animator.State is "show" or "breathe") Animator.Play("hide");
    }

    private void OnAliveChange(bool isAlive)
    {
        if (isAlive) return;

        Unbind();
        Hide();
    }
}
