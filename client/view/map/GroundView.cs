using System.Numerics;
using Brassfold.Cinderlot.ViewModel.Map;
using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// The ground of the map, which consists of several images, and the ring that marks the exit, from which the player drives home.
/// </summary>
public sealed class GroundView : LocationView
{
    private static readonly Color Shade = Color.Parse("#2A211D");

    private readonly List<SpriteRenderer> chunks = [];

    private SpriteRenderer chunk = null!;
    private Animator recallChip = null!;
    private GroundImages images = null!;

    /// <summary>The folder with the ground of one of the first three military bases, or null for all other locations.</summary>
    private string? YardKey => Location.Key switch
    {
        "location_militarybase_1" => "military_base_1_sand_wall",
        "location_militarybase_2" => "military_base_2_sand_wall",
        "location_militarybase_3" => "military_base_3_sand_wall",
        _ => null,
    };

    [Inject]
    public void Initialize(IMapViewModel map, GroundImages images)
    {
        base.Initialize(map);
        this.images = images;
    }

    protected override void EnterLocation()
    {
        chunks.DestroyAll();
        string ground = YardKey is null ? $"Maps/{Location.GetKeyWithoutIndex()}" : $"big_sand_wall/{YardKey}";
        foreach (GroundImages.Piece piece in images.Load(ground))
        {
            (int row, int column) = Math.DivRem(piece.Index, Location.DrawParams.ChunksCount.x);
            Add(piece.Sprite, column, row);

            // The camera shows a small area beyond the northern edge. Show the ground there as a dark mirror image.
            if (row != Location.DrawParams.ChunksCount.y - 1) continue;

            SpriteRenderer beyond = Add(piece.Sprite, column, row + 2);
            beyond.Transform.LocalScale = new(1, -1, 1);
            beyond.Color = Shade;
        }

        recallChip.Transform.LocalPosition = new Vector3(PositionOf(Location.DrawParams.RecallChipPosition), 0);
    }

    private SpriteRenderer Add(Sprite sprite, int column, int row)
    {
        SpriteRenderer view = chunk.Clone();
        view.Transform.LocalPosition = new Vector3(Location.DrawParams.ChunkSize * new Vector2(column, row), 0);
        view.Sprite = sprite;
        chunks.Add(view);
        return view;
    }
}
