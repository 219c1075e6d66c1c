using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>A monster on the map. Until the car has come near it stands there unseen.</summary>
public class ChipView : Behaviour
{
    private const float SignRadius = 0.5f;
    private static readonly Vector2 SignMiddle = new(0, 0.74f);

    private SpriteRenderer spriteRenderer = null!;
    private CanvasGroup body = null!;

    [SetByCode]
    private IChipViewModel chip = null!;

    public SpriteRenderer SpriteRenderer => spriteRenderer;

    public Int2 PositionInMatrix => chip.Position;

    public uint SpawnerID => chip.SpawnerID;

    public void StartUp(IChipViewModel chip, Vector2 position)
    {
        this.chip = chip;
        Transform.LocalPosition = new Vector3(position, 0);
        foreach (Renderer part in GetAllInChildren<Renderer>(includeInactive: true)) part.SortingOrder += MapOrder.Of(position);
        SetVisible(!chip.IsHidden);
    }

    public bool HasSignAt(Vector2 point) =>
        body.Alpha > 0 && Vector2.Distance(point, Transform.LocalPosition.XY() + SignMiddle) < SignRadius;

    public virtual void SetVisible(bool value)
    {
        body.Alpha = value ? 1 : 0;
        if (value) chip.OnBecameVisible();
    }
}

/// <summary>An errand's chip. While it is hidden, sparks rise from it through the fog.</summary>
public sealed class QuestChipView : ChipView
{
    private SceneObject dotFX = null!;

    public override void SetVisible(bool value)
    {
        base.SetVisible(value);
        dotFX.SetActive(!value);
    }
}
