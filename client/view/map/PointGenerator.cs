using System.Numerics;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Common.Model.Assets;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Creates an icon for each monster and quest objective of the location, and shows the icons that the player can see.</summary>
public sealed class PointGenerator : LocationView
{
    private readonly List<ChipView> chipPointsView = [];

    private StoryPlacesView places = null!;
    private FogView fog = null!;

    [SetByCode]
    private IReadOnlyModelItem<int> sight = null!;

    public IReadOnlyList<ChipView> ChipPointsView => chipPointsView;

    [Inject]
    public void Initialize(IMapViewModel map, IGarageModel garage)
    {
        base.Initialize(map);
        sight = garage.CarsStats[CarStatsEnum.Sight];
    }

    /// <summary>
    /// Returns the monster or quest objective whose icon or place image is visible at a point of the map. An icon or a place image can also
    /// cover the cells beside its own.
    /// </summary>
    /// <param name="point">The point in world coordinates.</param>
    /// <param name="cell">
    /// The cell that contains the point. An object in this cell has priority over a place image that covers the cell.
    /// </param>
    public ChipView? FindAt(Vector2 point, Int2 cell) =>
        chipPointsView.Find(chip => chip.HasIconAt(point))
        ?? chipPointsView.Find(chip => chip.IsSeen && chip.PositionInMatrix == cell)
        ?? chipPointsView.OfType<QuestChipView>().FirstOrDefault(mark => mark.HasPlaceAt(point));

    protected override void EnterLocation()
    {
        foreach (IReadOnlyModelItemList<IChipViewModel> chips in new[] { Location.Quests, Location.Monsters })
        {
            BindToAddItem(chips, Add, cached: false);
            BindToRemoveItem(chips, Remove, cached: false);
        }

        Bind(Location.CarPositionInMatrix, _ => Uncover(), cached: false);
        fog.OnExplored += Uncover;
        OnUnbind(() => fog.OnExplored -= Uncover);
    }

    protected override void LeaveLocation()
    {
        base.LeaveLocation();
        chipPointsView.DestroyAll();
    }

    private void Add(IChipViewModel chip)
    {
        if (ResourceLoader.Load<ChipView>($"Prefabs/MapChips/{chip.Behaviour}") is not { } template) return;

        ChipView view = template.CloneChild(Transform);
        view.StartUp(chip, PositionOf(chip.Position));
        if (view is QuestChipView mark && places.Find(chip.Position) is { } place) mark.StandOn(place);
        chipPointsView.Add(view);
        Uncover(view);
    }

    private void Remove(IChipViewModel chip)
    {
        if (chipPointsView.Find(view => view.PositionInMatrix == chip.Position) is not { } view) return;

        chipPointsView.Remove(view);
        view.Owner.Destroy();
    }

    private void Uncover() => chipPointsView.ForEach(Uncover);

    private void Uncover(ChipView chip)
    {
        bool isSeen = MapHelper.InRadius(Location.CarPositionInMatrix.Value, chip.PositionInMatrix, sight.Value)
            || chip.SeenFromKnownLand > 0 && fog.IsKnownAround(chip.PositionInMatrix, chip.SeenFromKnownLand);
        if (isSeen) chip.SetVisible(true);
    }
}
