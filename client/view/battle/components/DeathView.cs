using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows a skull where a creature has died.</summary>
public sealed class DeathView : FightCreatureViewComponent
{
    private CanvasGroup skullCanvas = null!;

    public Easings.Functions Easing { get; set; } = Easings.Functions.CubicEaseOut;

    /// <summary>Seconds until the skull has its full size.</summary>
    public float Duration { get; set; } = 1;

    public float StartScale { get; set; } = 0.4f;

    public override void Setup(IFightCreatureViewModel creature, IBattleViewModel battle)
    {
        Unbind();
        Grow(0);
        Bind(creature.Alive, isAlive => Path = isAlive ? null : new ContinuesPath().Add(Duration, Grow));
    }

    private void Grow(float progress)
    {
        float grown = Easings.Interpolate(progress, Easing);
        skullCanvas.Alpha = grown;
        skullCanvas.Transform.Scale = float.Lerp(StartScale, 1, grown);
    }
}
