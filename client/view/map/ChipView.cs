using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// A monster or quest objective on the map, with its icon. It is invisible until the car comes near or, for monsters with a medium or high
/// threat level, until the player explores a cell nearby.
/// </summary>
public class ChipView : Behaviour
{
    private const float IconRadius = 0.5f;

    /// <summary>
    /// How far the clickable area extends below the centre of the icon, in world units. This is the distance to the tip of the icon plus a
    /// small margin.
    /// </summary>
    private const float IconDepth = 0.84f;

    private static readonly Vector2 TipToMiddle = new(0, 0.74f);

    private SpriteRenderer spriteRenderer = null!;
    private CanvasGroup body = null!;

    /// <summary>
    /// The object is visible if the player has explored a cell within this distance, in cells. If the distance is 0, the object is visible
    /// only when the car comes near.
    /// </summary>
    public int SeenFromKnownLand { get; set; }

    [SetByCode]
    private IChipViewModel chip = null!;

    public SpriteRenderer SpriteRenderer => spriteRenderer;

    public Int2 PositionInMatrix => chip.Position;

    public uint SpawnerID => chip.SpawnerID;

    public bool IsSeen => body.Alpha > 0;

    /// <summary>The centre of the icon, in world coordinates.</summary>
    public Vector2 IconCentre => Transform.LocalPosition.XY() + IconTip + TipToMiddle;

    /// <summary>The tip of the icon, relative to the centre of the cell.</summary>
    protected virtual Vector2 IconTip => default;

    public void StartUp(IChipViewModel chip, Vector2 position)
    {
        this.chip = chip;
        Transform.LocalPosition = new Vector3(position, 0);
        foreach (Renderer part in GetAllInChildren<Renderer>(includeInactive: true)) part.SortingOrder += MapOrder.Of(position);
        SetVisible(!chip.IsHidden);
    }

    public bool HasIconAt(Vector2 point)
    {
        Vector2 fromMiddle = point - IconCentre;
        if (fromMiddle.Y < 0) fromMiddle.Y *= IconRadius / IconDepth; // below its centre, the clickable area extends to the tip of the icon
        return IsSeen && fromMiddle.Length() < IconRadius;
    }

    public virtual void SetVisible(bool value)
    {
        body.Alpha = value ? 1 : 0;
        if (value) chip.OnBecameVisible();
    }
}

/// <summary>A quest objective on the map. While it is hidden, sparks rise from it through the fog.</summary>
public sealed class QuestChipView : ChipView
{
    private SceneObject dotFX = null!;
    private SceneObject shadow = null!;
    private Transform sign = null!;

    [SetByCode]
    private Vector2 tip;

    [SetByCode]
    private StoryPlaceView? place;

    protected override Vector2 IconTip => tip;

    /// <summary>Moves the icon above the image of the place on this cell, so that it does not cover the image.</summary>
    public void StandOn(StoryPlaceView place)
    {
        this.place = place;
        tip = place.Tip;
        sign.LocalPosition = new Vector3(tip / Transform.LocalScale.XY(), 0);
        shadow.SetActive(false);
    }

    public bool HasPlaceAt(Vector2 point) => IsSeen && place?.IsTouchedAt(point) == true;

    public override void SetVisible(bool value)
    {
        base.SetVisible(value);
        dotFX.SetActive(!value);
    }
}
