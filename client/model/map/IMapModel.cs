namespace Brassfold.Cinderlot.Model.Map;

// PENDING(road)
public interface IMapModel
{
    IReadOnlyModelItem<int> CarInExpeditionIndex { get; }
    IReadOnlyModelItem<ILocationModel?> CurrentLocation { get; }
}

public interface ILocationModel;
