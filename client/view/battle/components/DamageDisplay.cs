using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shakes whoever is hit: a step to each side, then back.</summary>
public sealed class DamageDisplay : FightCreatureViewComponent
{
    private const float Near = 0.2f;

    private static readonly Vector2[] Sides = [new(1, 0), new(-1, 0)];

    private Transform viewTransform = null!;
    private float speed;

    /// <summary>How far each step goes.</summary>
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

    /// <summary>Faster and faster, and in real time: a fight at double speed shakes nobody harder.</summary>
    private Statuses Approach(Vector2 target, float near, ContinuesPath path)
    {
        if (Vector2.Distance(viewTransform.Shift, target) <= near) return Statuses.Next;

        viewTransform.Shift = Vector2.Lerp(viewTransform.Shift, target, Math.Min(1, path.DeltaF * speed / Time.Scale));
        return Statuses.Wait;
    }
}
