using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shakes a creature when it takes damage: one step to each side, then back.</summary>
public sealed class DamageDisplay : FightCreatureViewComponent
{
    private const float Near = 0.2f;

    private static readonly Vector2[] Sides = [new(1, 0), new(-1, 0)];

    private Transform viewTransform = null!;
    private float speed;

    /// <summary>How far the creature moves to each side, in UI units.</summary>
    public float Amplitude { get; set; } = 14;

    public override void Setup(IFightCreatureViewModel creature, IBattleViewModel battle)
    {
        Unbind();
        speed = battle.DamageDisplaySpeed;
        creature.Twitch += Shake;
        OnUnbind(() => creature.Twitch -= Shake);
    }

    private void Shake()
    {
        viewTransform.Shift = Vector2.Zero;
        Path = new ContinuesPath();
        foreach (Vector2 side in Sides) Path.Add(path => Approach(side * Amplitude, Near, path));
        Path.Add(path => Approach(Vector2.Zero, 0, path));
    }

    /// <summary>
    /// Moves the creature towards a point, slowly at first. Uses real time, so that the animation is the same in a battle at double speed.
    /// </summary>
    private Statuses Approach(Vector2 target, float near, ContinuesPath path)
    {
        if (Vector2.Distance(viewTransform.Shift, target) <= near) return Statuses.Next;

        viewTransform.Shift = Vector2.Lerp(viewTransform.Shift, target, Math.Min(1, path.DeltaF * speed / Time.Scale));
        return Statuses.Wait;
    }
}
