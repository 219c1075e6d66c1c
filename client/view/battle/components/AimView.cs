using Brassfold.Cinderlot.ViewModel.Battle;
using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The mark on everybody whom the chosen skill may be aimed at.</summary>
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

    /// <summary>The mark on the chosen one is flashing by now, and goes by itself.</summary>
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
