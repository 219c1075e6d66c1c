using System.Numerics;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Common.Model.Assets;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Puts up a chip for each monster and errand of the place, and uncovers those that the car has come near.</summary>
public sealed class PointGenerator : LocationView
{
    private readonly List<ChipView> chipPointsView = [];

    private StoryPlacesView places = null!;

    [SetByCode]
    private IReadOnlyModelItem<int> sight = null!;

    public IReadOnlyList<ChipView> ChipPointsView => chipPointsView;

    [Inject]
    public void Initialize(IMapViewModel map, IGarageModel garage)
    {
        base.Initialize(map);
        sight = garage.CarsStats[CarStatsEnum.Sight];
    }

    /// <summary>The chip whose sign shows at a point of the land. Signs rise over the cell behind their own.</summary>
    public ChipView? FindSignAt(Vector2 point) => chipPointsView.Find(chip => chip.HasSignAt(point));

    protected override void EnterLocation()
    {
        foreach (IReadOnlyModelItemList<IChipViewModel> chips in new[] { Location.Quests, Location.Monsters })
        {
            BindToAddItem(chips, Add, cached: false);
            BindToRemoveItem(chips, Remove, cached: false);
        }

        Bind(Location.CarPositionInMatrix, _ => chipPointsView.ForEach(UncoverNearCar), cached: false);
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
        UncoverNearCar(view);
    }

    private void Remove(IChipViewModel chip)
    {
        if (chipPointsView.Find(view => view.PositionInMatrix == chip.Position) is not { } view) return;

        chipPointsView.Remove(view);
        view.Owner.Destroy();
    }

    private void UncoverNearCar(ChipView chip)
    {
        if (MapHelper.InRadius(Location.CarPositionInMatrix.Value, chip.PositionInMatrix, sight.Value)) chip.SetVisible(true);
    }
}
