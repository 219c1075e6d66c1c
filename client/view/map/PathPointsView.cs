using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// Shows the route of the car, with a tile for each cell and the price. The part for which the fuel is not sufficient is red.
/// </summary>
public sealed class PathPointsView : LocationView
{
    /// <summary>The height that buttons cover at the bottom, as a fraction of the screen's height.</summary>
    private const float CoveredBelow = 0.09f;

    /// <summary>The distance from the end of the route down to the lower edge of the price, in world units.</summary>
    private const float PriceDepth = 0.88f;

    /// <summary>
    /// The offset that moves the price above the icon at the end of the route, in UI units. Used if buttons would cover the price at its
    /// normal position below.
    /// </summary>
    private static readonly Vector2 AboveIcon = new(0, -195);

    private readonly Queue<SpriteRenderer> tiles = [];

    private SpriteRenderer pathPointImage = null!;
    private Canvas costCanvas = null!;
    private Image costPlate = null!;
    private TextLabel costText = null!;

    [SetByCode]
    private RouteTiles sprites = null!;

    [SetByCode]
    private IReadOnlyList<Int2> shown = [];

    /// <summary>The centre of the price, or null if no price is visible.</summary>
    public Vector2? PricePosition => costCanvas.Enabled ? costPlate.RectTransform.WorldRect.Center : null;

    [Inject]
    public new void Initialize(IMapViewModel map) => base.Initialize(map);

    protected override void OnCreated() => sprites = new RouteTiles();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        sprites.Dispose();
    }

    protected override void EnterLocation()
    {
        Bind(Location.PathDrawer, ShowPath, cached: false);
        if (Location.PathAfterBattle is { } rest) ShowPath(rest);

        // Update the colours of the route when the car is not moving, because after brewing the fuel may be sufficient for a longer part.
        Bind(Map.CurrentCarFuel, _ =>
        {
            if (Map.MovementStopped.Value) ShowPath(Location.PathDrawer.Value);
        }, cached: false, invokeOnStart: false);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (!costCanvas.Enabled) return;

        Vector3 lowerEdge = costCanvas.Transform.Position - new Vector3(0, PriceDepth, 0);
        bool isCovered = Stage.Display.MainCamera.WorldToScreen(lowerEdge).Y < CoveredBelow * Screen.Height;
        costPlate.RectTransform.Shift = isCovered ? AboveIcon : Vector2.Zero;
    }

    private void ShowPath(IReadOnlyList<Int2>? path)
    {
        path ??= [];
        if (tiles.Count > 0 && shown.Skip(1).SequenceEqual(path))
        {
            // The car has moved by one cell, so only the first tile must be removed.
            tiles.Dequeue().Owner.Destroy();
        }
        else
        {
            while (tiles.TryDequeue(out SpriteRenderer? tile)) tile.Owner.Destroy();
            for (int step = 0; step < path.Count; step++) tiles.Enqueue(MakeTile(path, step));
        }

        shown = path;
        ShowPrice(path);
    }

    private SpriteRenderer MakeTile(IReadOnlyList<Int2> path, int step)
    {
        Vector2 position = PositionOf(path[step]);
        Vector2 from = PositionOf(step > 0 ? path[step - 1] : Location.CarPositionInMatrix.Value);

        SpriteRenderer tile = pathPointImage.Clone();
        tile.Transform.LocalPosition = new Vector3(position, 0);
        tile.Sprite = sprites.Find(
            isPaid: (step + 1) * Location.MovementCost <= Map.CurrentCarFuel.Value,
            from - position,
            step + 1 < path.Count ? PositionOf(path[step + 1]) - position : null);
        return tile;
    }

    private void ShowPrice(IReadOnlyList<Int2> path)
    {
        int price = path.Count * Location.MovementCost;
        costCanvas.Enabled = price > 0;
        if (price == 0) return;

        bool canPay = price <= Map.CurrentCarFuel.Value;
        costCanvas.Transform.LocalPosition = new Vector3(PositionOf(path[^1]), 0);
        costPlate.Sprite = Helper.GetSprite(canPay ? "map/price" : "map/price_short");
        costText.Text = $"{Helper.GetTextSprite("fuel")}{(canPay ? $"{price}" : $"{price}".Color(UIColors.Red))}";
    }
}
