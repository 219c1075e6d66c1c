using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Outlines the cells on the map that are within sight of the car and passable.</summary>
public sealed class SightView : LocationView
{
    private CellEdges edges = null!;

    [SetByCode]
    private IReadOnlyModelItem<int> sight = null!;

    [Inject]
    public void Initialize(IMapViewModel map, IGarageModel garage)
    {
        base.Initialize(map);
        sight = garage.CarsStats[CarStatsEnum.Sight];
    }

    protected override void EnterLocation() => Bind(Location.CarPositionInMatrix, Show, cached: false);

    private void Show(Int2 car)
    {
        int[,] patency = Location.DrawParams.PatencyMap;
        edges.Show(
            from x in Enumerable.Range(0, patency.GetLength(0))
            from y in Enumerable.Range(0, patency.GetLength(1))
            where patency[x, y] != 0 && MapHelper.InRadius(new(x, y), car, sight.Value)
            select PositionOf(new(x, y)));
    }
}
