using System.Numerics;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>An animation that moves from the attacker to its targets, such as a projectile. It arrives when the attack hits.</summary>
public sealed class FlightView : Behaviour
{
    private RectTransform? trail = null;
    private IFighterView attacker = null!;
    private Vector3 start;
    private Vector3 end;
    private double landing;

    /// <summary>The duration of the flight in seconds.</summary>
    public float Seconds { get; set; } = 0.15f;

    /// <summary>How long the projectile is visible in the attacker's hand before the flight, in seconds.</summary>
    public float SecondsInHand { get; set; }

    /// <summary>The maximum number of targets of one projectile. It lands in the middle between them.</summary>
    public int Reach { get; set; } = 1;

    /// <summary>The height of the arc in which the projectile flies. A projectile without an arc is turned towards its target.</summary>
    public float Rise { get; set; }

    /// <summary>Whether the flight starts at the attacker's feet instead of the weapon.</summary>
    public bool IsFromGround { get; set; }

    /// <summary>Whether an enemy that attacks runs to its target during the flight.</summary>
    public bool IsCharge { get; set; }

    public float Length => SecondsInHand + Seconds;

    public void Fly(IFighterView attacker, IReadOnlyList<IFighterView> targets, double landing)
    {
        this.attacker = attacker;
        this.landing = landing;
        start = FindStart();
        end = targets.Aggregate(Vector3.Zero, (sum, target) => sum + Transform.Parent!.PointToLocal(target.Chest)) / targets.Count;
        if (Rise == 0) Transform.Angle = float.RadiansToDegrees(MathF.Atan2(end.Y - start.Y, end.X - start.X));
        if (IsCharge) (attacker as FightMonsterView)?.Charge(targets[0], Seconds);
        OnFrame();
    }

    protected override void OnFrame()
    {
        float progress = Math.Clamp(1 - (float)(landing - Time.Now) / Seconds, 0, 1);
        if (progress == 0) start = FindStart();
        Transform.LocalPosition = Vector3.Lerp(start, end, progress) + new Vector3(0, 4 * Rise * progress * (1 - progress), 0);
        trail?.SetSize(Axis.Horizontal, (end - start).Length() * progress);
    }

    private Vector3 FindStart() => Transform.Parent!.PointToLocal(IsFromGround ? attacker.Ground : attacker.Muzzle);
}
