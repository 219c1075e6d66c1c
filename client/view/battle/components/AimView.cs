using Brassfold.Cinderlot.ViewModel.Battle;
using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The mark on everybody whom the chosen skill may be aimed at.</summary>
public sealed class AimView : FightCreatureViewComponent
{
    private const string Show = "show", Hide = "hide", Select = "select";

    private Animator Animator => Get<Animator>()!;

    public override void Setup(IFightCreatureViewModel creature, IBattleViewModel battle)
    {
        Unbind();
        Bind(creature.MarkAsTarget, OnMarkChanged, invokeOnStart: creature.MarkAsTarget.Value);
        Bind(creature.Alive, OnAliveChange, invokeOnStart: false);
        creature.Targeted += OnTargeted;
        OnUnbind(() => creature.Targeted -= OnTargeted);
    }

    /// <summary>The chosen one's mark flashes; it is not hidden with all the others.</summary>
    private void OnMarkChanged(bool isTarget)
    {
        if (isTarget) Animator.Play(Show);
        else if (Animator.State == Show) Animator.Play(Hide);
    }

    private void OnTargeted() => Animator.Play(Select);

    private void OnAliveChange(bool isAlive)
    {
        if (isAlive) return;

        Unbind();
        if (Animator.State == Show) Animator.Play(Hide);
    }
}
