using System.Numerics;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Something on its way from one fighter to others. It arrives together with the blow.</summary>
public sealed class FlightView : Behaviour
{
    private RectTransform? trail = null;
    private IFighterView attacker = null!;
    private Vector3 start;
    private Vector3 end;
    private double landing;

    /// <summary>How long it is on its way.</summary>
    public float Seconds { get; set; } = 0.15f;

    /// <summary>How long it is seen in the attacker's hand before, while he draws back his arm.</summary>
    public float SecondsInHand { get; set; }

    /// <summary>How many it is for at once. It lands amid them.</summary>
    public int Reach { get; set; } = 1;

    /// <summary>How far its way bends upwards. What flies straight also points where it flies.</summary>
    public float Rise { get; set; }

    /// <summary>Begins at the feet in place of the weapon.</summary>
    public bool IsFromGround { get; set; }

    /// <summary>An opponent runs up himself.</summary>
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
